/*
 * Tells one device model by its name, ignoring letter case.
 */
#pragma once
#include <QString>

namespace services {

struct DevicesUtils {
    static bool IsGooglePixel7(const QString& deviceName);
};
}

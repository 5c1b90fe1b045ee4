#pragma once
#include <QString>

namespace app {

struct DevicesUtils {
    static bool IsGooglePixel7(const QString& deviceName);
};
}

#pragma once
#include <QString>
#include "engine/canvas/color.h"

namespace services {

struct ColorExtensions {
    // "#FF8000" or "#f80".
    static bool ValidateHexColorString(const QString& text);
    // The same, also with a fourth pair for the alpha, and with "0x" or nothing for the "#". White for any other text.
    static Color ToColor(const QString& text);
};
}

#pragma once
#include <QString>
#include "engine/canvas/color.h"

namespace services {

struct ColorExtensions {
    // "#FF8000" or "#f80".
    static bool ValidateHexColorString(const QString& text);
    // White for any other text.
    static Color ToColor(const QString& text);
};
}

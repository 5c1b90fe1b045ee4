#include "services/utils/color_extensions.h"
#include <QRegularExpression>

namespace services {

bool ColorExtensions::ValidateHexColorString(const QString& text) {
    static const QRegularExpression HexColorRegExp("^#([A-Fa-f0-9]{6}|[A-Fa-f0-9]{3})$");
    return text.contains(HexColorRegExp);
}

Color ColorExtensions::ToColor(const QString& text) {
    if (!ValidateHexColorString(text)) return {};
    auto digits = text.trimmed().sliced(1);
    if (digits.size() == 3) digits = QString(2, digits[0]) + QString(2, digits[1]) + QString(2, digits[2]);
    return Color::FromRgb(digits.toUInt(nullptr, 16));
}
}

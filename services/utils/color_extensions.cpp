/*
 * Reads hexadecimal colour text by widening the three-digit form to six digits, so that one
 * pattern handles every form.
 */
#include "services/utils/color_extensions.h"
#include <QRegularExpression>

namespace services {

bool ColorExtensions::ValidateHexColorString(const QString& text) {
    static const QRegularExpression HexColorRegExp("^#([A-Fa-f0-9]{6}|[A-Fa-f0-9]{3})$");
    return text.contains(HexColorRegExp);
}

Color ColorExtensions::ToColor(const QString& text) {
    static const QRegularExpression pairs("^(?:#|0x)?([A-Fa-f0-9]{6})([A-Fa-f0-9]{2})?$");
    QString digits = text.trimmed();
    // Size 4 picks the short form: "#f80" becomes "ff8800", whose lost "#" the pattern does not
    // need.
    if (ValidateHexColorString(digits) && digits.size() == 4)
        digits = QString(2, digits[1]) + QString(2, digits[2]) + QString(2, digits[3]);
    const auto found = pairs.match(digits);
    if (!found.hasMatch()) return {};
    const auto value = [&](int group) { return found.captured(group).toUInt(nullptr, 16); };
    // Without a fourth pair the colour is opaque; "80" gives 128 / 255.
    return Color::FromRgb(value(1), found.hasCaptured(2) ? value(2) / 255. : 1);
}
}

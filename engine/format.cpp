/*
 * Builds a text from a pattern and a list of values. FormatList walks the pattern and hands what
 * stands between two braces to fillPlaceholder, which picks the value by its index and asks for
 * its text. For numbers that leads back to Whole or Fraction, where applyNumberStyle pads, trims
 * and signs the digits. What cannot be read is no error: the number appears plain, the brace as it
 * stands.
 */
#include "engine/format.h"
#include <QDateTime>
#include <QLocale>
#include <cmath>
#include <optional>
#include "framework/core/object.h"

namespace {
struct NumberStyle {
    int digits = 1;
    int leastDecimals = 0;
    int mostDecimals = 0;
};

// "0.##" gives one digit and 0 to 2 decimals; "F" alone means F2, and "D" alone D1. Nothing comes
// back for a style that is not one for numbers.
std::optional<NumberStyle> readNumberStyle(QStringView style) {
    constexpr int limit = 30;
    if (style.startsWith(u'D')) return NumberStyle{std::clamp(style.mid(1).toInt(), 1, limit)};
    if (style.startsWith(u'F')) {
        int decimals = style.size() == 1 ? 2 : std::clamp(style.mid(1).toInt(), 0, limit);
        return NumberStyle{1, decimals, decimals};
    }
    if (!style.startsWith(u'0') && !style.startsWith(u'#')) return std::nullopt;
    auto point = style.indexOf(u'.');
    auto whole = point < 0 ? style : style.left(point);
    auto decimals = point < 0 ? QStringView() : style.mid(point + 1);
    return NumberStyle{int(whole.count(u'0')), int(decimals.count(u'0')), int(decimals.size())};
}

// `digits` has no sign, and all the decimals that the style may show.
QString applyNumberStyle(QString digits, bool negative, NumberStyle style) {
    auto whole = digits.section(u'.', 0, 0);
    auto decimals = digits.section(u'.', 1).leftJustified(style.leastDecimals, u'0');
    while (decimals.size() > style.leastDecimals && decimals.endsWith(u'0')) decimals.chop(1);
    QString text = whole.rightJustified(style.digits, u'0');
    if (!decimals.isEmpty()) text += u'.' + decimals;
    // -0.2 in style "0" has been rounded to 0 by now, and so loses its sign.
    return negative && digits.toDouble() != 0 ? u'-' + text : text;
}

// What stands between two braces, when it names a value.
std::optional<QString> fillPlaceholder(QStringView inside, FormatValues values) {
    // Only the first colon parts index and style, so "0:HH:mm" has the style "HH:mm".
    auto colon = inside.indexOf(u':');
    bool isNumber = false;
    auto index = (colon < 0 ? inside : inside.left(colon)).toUInt(&isNumber);
    if (!isNumber || index >= values.size()) return std::nullopt;
    return values.begin()[index].Text(colon < 0 ? QStringView() : inside.mid(colon + 1));
}
}

QString FormatValue::Plain(std::string_view text) { return QString::fromUtf8(text.data(), qsizetype(text.size())); }

QString FormatValue::Plain(const std::exception& error) { return QString::fromUtf8(error.what()); }

QString FormatValue::Plain(const std::exception_ptr& error) { return error ? Plain(errorText(error)) : QString(); }

QString FormatValue::Whole(qint64 number, QStringView style) {
    auto text = QString::number(number);
    auto read = readNumberStyle(style);
    // The sign is taken off the text, not the number, since the smallest qint64 has no positive
    // counterpart.
    return read ? applyNumberStyle(text.remove(u'-'), number < 0, *read) : text;
}

QString FormatValue::Fraction(double number, bool isFloat, QStringView style) {
    auto read = readNumberStyle(style);
    // With 7 digits 0.1f reads as 0.1; 15 would show 0.100000001490116.
    if (!read || !std::isfinite(number)) return QString::number(number, 'g', isFloat ? 7 : 15);
    double scale = std::pow(10., read->mostDecimals);
    double rounded = std::round(std::abs(number) * scale) / scale; // a half goes away from zero
    return applyNumberStyle(QString::number(rounded, 'f', read->mostDecimals), number < 0, *read);
}

QString FormatValue::Moment(const QDateTime& moment, QStringView style) {
    return QLocale::c().toString(moment, style.isEmpty() || style == u"G" ? u"MM/dd/yyyy HH:mm:ss" : style);
}

QString FormatList(QStringView pattern, FormatValues values) {
    QString text;
    for (qsizetype at = 0; at < pattern.size(); ++at) {
        QChar c = pattern[at];
        auto rest = pattern.mid(at + 1);
        if ((c == u'{' || c == u'}') && rest.startsWith(c)) {
            text += c;
            ++at;
            continue;
        }
        auto length = c == u'{' ? rest.indexOf(u'}') : -1;
        auto filled = length > 0 ? fillPlaceholder(rest.left(length), values) : std::nullopt;
        // A brace that is not filled gives only itself, and the walk goes on right behind it, so
        // that a placeholder further inside, as in {"n": {0} }, is still found.
        text += filled.value_or(c);
        // For "{0}" the length is 1: 2 more here and 1 by the loop pass all three characters.
        if (filled) at += length + 1;
    }
    return text;
}

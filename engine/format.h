#pragma once
#include <QString>
#include <concepts>
#include <exception>
#include <initializer_list>
#include "framework/core/enum_name.h"

class QDateTime;

// A value on its way into a text. It only points at the value, so a text that nobody reads costs nothing.
class FormatValue {
public:
    template <class T>
    FormatValue(const T& v) : value(&v), write([](const void* p, QStringView style) { return Write(*static_cast<const T*>(p), style); }) {}
    QString Text(QStringView style) const { return write(value, style); }

private:
    template <class T> static QString Write(const T& v, QStringView style) {
        if constexpr (std::same_as<T, bool>)
            return QLatin1String(v ? "True" : "False");
        else if constexpr (requires { ToString(v); })
            return Write(ToString(v), style);
        else if constexpr (requires { v.ToString(); })
            return Write(v.ToString(), style);
        else if constexpr (std::is_enum_v<T>)
            return Plain(enumName(v));
        else if constexpr (std::same_as<T, char>)
            return QChar::fromLatin1(v);
        else if constexpr (std::integral<T>)
            return Whole(static_cast<qint64>(v), style);
        else if constexpr (std::floating_point<T>)
            return Fraction(v, std::same_as<T, float>, style);
        else if constexpr (std::same_as<T, QDateTime>)
            return Moment(v, style);
        else if constexpr (std::is_convertible_v<T, QString>)
            return v;
        else if constexpr (requires { Plain(v); })
            return Plain(v);
        else if constexpr (requires { v.toString(); })
            return v.toString();
        else // a pointer or an optional
            return v ? Write(*v, style) : QString();
    }
    static QString Plain(std::string_view text);
    static QString Plain(const std::exception& error);
    static QString Plain(const std::exception_ptr& error);
    static QString Whole(qint64 number, QStringView style);
    static QString Fraction(double number, bool isFloat, QStringView style);
    static QString Moment(const QDateTime& moment, QStringView style);
    const void* value;
    QString (*write)(const void*, QStringView);
};

using FormatValues = std::initializer_list<FormatValue>;
QString FormatList(QStringView pattern, FormatValues values);

// Format("{0} of {1:D2}", name, 7). Takes texts, numbers, flags ("True"), enumerations (by name), moments, errors,
// whatever has ToString, and pointers to or optionals of these.
// Styles: D2 and 00 (least digits), F2 and 0.00 (decimals), 0.## (at most), a QDateTime pattern for a moment.
// "{{" and "}}" are braces; any other brace that names no value stays as it is.
template <class... Ts> QString Format(const QString& pattern, const Ts&... values) { return FormatList(pattern, {values...}); }

#pragma once
#include <QString>
#include <stdexcept>

namespace services {

struct DecodingException : std::runtime_error {
    using runtime_error::runtime_error;
};

struct StringExtensions {
    static constexpr int MaxUnpackedBytes = 16 << 20;

    // A packed text is base64 of: its length in UTF-8 bytes (four bytes, lowest first), then its gzip stream.
    static QString Compress(const QString& text);
    // Throws DecodingException, also when the length is not the text's or above MaxUnpackedBytes.
    static QString Decompress(const QString& packed);

    // "FallbackTimeout" becomes "Fallback Timeout".
    static QString FormatCamelCaseToSpacedCamelCase(QString text);
    // The first `count` characters and "..." of a longer text; "..." for an empty one.
    static QString StripString(const QString& text, int count);
};
}

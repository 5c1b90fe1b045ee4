/*
 * Packs text into base64 and back, and spaces or shortens text for display. Compress puts the byte
 * length before the gzip stream, and Decompress uses it to size its buffer. That length is only a
 * claim until the stream has ended exactly there, so it is checked before and after unpacking.
 */
#include "services/utils/string_extensions.h"
#include <zlib.h>
#include <QRegularExpression>
#include <QtEndian>

namespace services {
namespace {
constexpr int packedLengthBytes = sizeof(qint32);
// Adding 16 to the window bits makes zlib use a gzip header and trailer instead of its own.
constexpr int gzipWindow = MAX_WBITS + 16;

void pointStream(z_stream& stream, QByteArrayView from, char* to, qsizetype room) {
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(from.data()));
    stream.avail_in = uInt(from.size());
    stream.next_out = reinterpret_cast<Bytef*>(to);
    stream.avail_out = uInt(room);
}
}

QString StringExtensions::Compress(const QString& text) {
    const auto bytes = text.toUtf8();
    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, gzipWindow, 8, Z_DEFAULT_STRATEGY) != Z_OK) throw std::bad_alloc();
    // deflateBound gives the worst case for this stream, so the single deflate call below has room
    // to finish.
    QByteArray block(packedLengthBytes + deflateBound(&stream, bytes.size()), Qt::Uninitialized);
    qToLittleEndian<qint32>(bytes.size(), block.data());
    pointStream(stream, bytes, block.data() + packedLengthBytes, block.size() - packedLengthBytes);
    deflate(&stream, Z_FINISH);
    block.truncate(packedLengthBytes + stream.total_out);
    deflateEnd(&stream);
    return QString::fromLatin1(block.toBase64());
}

QString StringExtensions::Decompress(const QString& packed) {
    // Whitespace is removed first because the strict decoding below would reject base64 broken
    // into lines.
    const auto base64 = packed.toUtf8().simplified().replace(' ', "");
    const auto block = QByteArray::fromBase64Encoding(base64, QByteArray::AbortOnBase64DecodingErrors);
    if (!block) throw DecodingException("The packed text is not base64");
    if (block.decoded.size() < packedLengthBytes) throw DecodingException("The packed text is too short");
    const auto length = qFromLittleEndian<qint32>(block.decoded.data());
    // This must precede the allocation, whose size is the claimed length.
    if (length < 0 || length > MaxUnpackedBytes) throw DecodingException("The packed text claims an impossible length");

    QByteArray bytes(length, Qt::Uninitialized);
    z_stream stream{};
    if (inflateInit2(&stream, gzipWindow) != Z_OK) throw std::bad_alloc();
    pointStream(stream, QByteArrayView(block.decoded).sliced(packedLengthBytes), bytes.data(), length);
    // A text longer than claimed cannot reach the stream's end, and a shorter one leaves room
    // over; both are refused.
    const bool whole = inflate(&stream, Z_FINISH) == Z_STREAM_END && stream.avail_out == 0;
    // Comes before the throw so that zlib's state is released on failure too.
    inflateEnd(&stream);
    if (!whole) throw DecodingException("The packed text is no gzip stream of the length it claims");
    return QString::fromUtf8(bytes);
}

QString StringExtensions::FormatCamelCaseToSpacedCamelCase(QString text) {
    // \B skips a capital that begins a word, while each later one gets its own space: "InMS"
    // becomes "In M S".
    static const QRegularExpression innerCapital("(\\B[A-Z])", QRegularExpression::UseUnicodePropertiesOption);
    return text.replace(innerCapital, " \\1");
}

QString StringExtensions::StripString(const QString& text, int count) {
    return text.isEmpty() || text.size() > count ? text.left(count) + "..." : text;
}
}

#include "backend/internal/media.h"
#include <QFileInfo>
#include <QJsonArray>
#include <QRegularExpression>

namespace backend {
namespace {

constexpr QChar VersionMark = u';';

QString MediaType(const QString& extension) {
    static const QMap<QString, QString> Types{
        {"png", "image/png"},
        {"jpg", "image/jpeg"},
        {"jpeg", "image/jpeg"},
        {"webp", "image/webp"},
        {"svg", "image/svg+xml"},
        {"mp4", "video/mp4"},
        {"m4s", "video/iso.segment"},
        {"mpd", "application/dash+xml"},
        {"mp3", "audio/mpeg"},
        {"ogg", "audio/ogg"},
        {"wav", "audio/wav"},
        {"json", "application/json"},
        {"vtt", "text/vtt; charset=utf-8"},
    };
    return Types.value(extension.toLower(), "application/octet-stream");
}

struct ByteRange {
    qint64 first;
    qint64 last; // before `first` when nothing of it lies in the file
};

// None unless the header asks for exactly one range: then the whole file is a right answer.
std::optional<ByteRange> WantedRange(const QString& header, qint64 size) {
    static const QRegularExpression Range(R"(\Abytes=(\d{0,18})-(\d{0,18})\z)");
    const QRegularExpressionMatch match = Range.match(header);
    const QString from = match.captured(1);
    const QString to = match.captured(2);
    if (from.isEmpty() && to.isEmpty()) return std::nullopt;
    if (from.isEmpty()) return ByteRange{std::max<qint64>(0, size - to.toLongLong()), size - 1};
    return ByteRange{from.toLongLong(), to.isEmpty() ? size - 1 : std::min(to.toLongLong(), size - 1)};
}

// A stream's parts are numbered, and those whose double does not exist are its second half.
std::optional<qint64> SecondHalfOfFilm(const QFileInfo& file) {
    static const QRegularExpression Part(R"(\A(.*-)(\d+)\.m4s\z)");
    if (file.suffix() == u"mp4") return file.size() / 2;
    const QRegularExpressionMatch part = Part.match(file.filePath());
    if (!part.hasMatch() || QFileInfo::exists(part.captured(1) + QString::number(2 * part.captured(2).toLongLong()) + ".m4s")) return {};
    return 0;
}

}

QString Media::File(const QString& name) const {
    if (!IsName(name) || name.contains(u"/.") || name.contains(QChar(0))) return {};
    const QString inside = name.section('/', 1);
    const QString own = mediaFolder + '/' + inside;
    if (QFileInfo(own).isFile()) return own;
    const QString folder = inside.startsWith(u"videos/") ? videosFolder : inside.startsWith(u"palaces/") ? QUORVIA_PALACES : QString();
    const QString made = folder + '/' + inside.section('/', 1);
    return !folder.isEmpty() && QFileInfo(made).isFile() ? made : QString();
}

QJsonObject Media::WithUrls(QJsonObject object, const QString& baseUrl) const {
    for (QJsonValueRef member : object) member = WithUrls(QJsonValue(member), baseUrl);
    return object;
}

QJsonValue Media::WithUrls(const QJsonValue& value, const QString& baseUrl) const {
    if (value.isObject()) return WithUrls(value.toObject(), baseUrl);
    if (value.isArray()) {
        QJsonArray items;
        for (const QJsonValue item : value.toArray()) items.append(WithUrls(item, baseUrl));
        return items;
    }
    const QString text = value.toString();
    return IsName(text) ? baseUrl + '/' + QUrl::toPercentEncoding(text, "/") + VersionOf(text) : value;
}

QString Media::VersionOf(const QString& name) const {
    const QFileInfo file(File(name));
    if (!file.isFile()) return {};
    return QString("%1%2-%3").arg(VersionMark).arg(file.lastModified().toMSecsSinceEpoch()).arg(file.size());
}

Reply Media::Serve(const Request& request) const {
    const QString path = File(request.path.mid(1).section(VersionMark, 0, 0));
    if (path.isEmpty()) throw Refusal{404, "There is no such file"};
    const QFileInfo file(path);
    Reply reply(MediaType(file.suffix()), {});
    reply.file = {path, 0, file.size()};
    if (const std::optional<ByteRange> range = WantedRange(request.headers["range"], file.size())) {
        if (range->last < range->first) {
            reply = Reply("text/plain", "The range lies outside the file", 416);
            reply.headers["Content-Range"] = QString("bytes */%1").arg(file.size());
        } else {
            reply.status = 206;
            reply.file = {path, range->first, range->last - range->first + 1};
            reply.headers["Content-Range"] = QString("bytes %1-%2/%3").arg(range->first).arg(range->last).arg(file.size());
        }
    }
    if (reply.file) reply.file->secondHalf = SecondHalfOfFilm(file);
    reply.headers["Accept-Ranges"] = "bytes";
    return reply;
}

}

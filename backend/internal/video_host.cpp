#include "backend/internal/video_host.h"
#include <QFile>
#include <QJsonArray>
#include <QRegularExpression>
#include <QtEndian>
#include "backend/internal/secrets.h"

namespace backend {
namespace {

struct VideoFacts {
    int seconds = 0;
    int width = 0;
    int height = 0;
};

template <class Number> Number NumberAt(QByteArrayView bytes, qsizetype offset) {
    return offset >= 0 && offset + qsizetype(sizeof(Number)) <= bytes.size() ? qFromBigEndian<Number>(bytes.data() + offset) : 0;
}

// An MP4 file is a tree of boxes, each with its size and its kind in front. The movie's header has the duration,
// and the header of the picture's track ends with its size.
void ReadBoxes(QByteArrayView boxes, VideoFacts& facts) {
    while (true) {
        const bool large = NumberAt<quint32>(boxes, 0) == 1;
        const qint64 size = large ? NumberAt<qint64>(boxes, 8) : NumberAt<quint32>(boxes, 0);
        const qint64 front = large ? 16 : 8;
        if (size < front || size > boxes.size()) return;
        const QByteArrayView kind = boxes.sliced(4, 4);
        const QByteArrayView body = boxes.sliced(front, size - front);
        if (kind == "moov" || kind == "trak") {
            ReadBoxes(body, facts);
        } else if (kind == "mvhd") {
            const bool wide = body.startsWith('\1');
            const double ticksASecond = NumberAt<quint32>(body, wide ? 20 : 12);
            const double ticks = wide ? NumberAt<quint64>(body, 24) : NumberAt<quint32>(body, 16);
            if (ticksASecond > 0) facts.seconds = qRound(ticks / ticksASecond);
        } else if (kind == "tkhd" && facts.height == 0) {
            facts.width = NumberAt<quint16>(body, body.size() - 8);
            facts.height = NumberAt<quint16>(body, body.size() - 4);
        }
        boxes = boxes.sliced(size);
    }
}

VideoFacts FactsOf(const QString& path) {
    VideoFacts facts;
    QFile file(path);
    const uchar* bytes = file.open(QFile::ReadOnly) ? file.map(0, file.size()) : nullptr;
    if (bytes) ReadBoxes(QByteArrayView(bytes, file.size()), facts);
    return facts;
}

// Without a stream of its own, adapting means playing the main file.
QJsonObject DescribeVideo(const QString& id, const Media& media) {
    const QString name = Media::VideoName(id, "mp4");
    const QString manifest = Media::VideoName(id + "/stream", "mpd");
    // A finished film has nothing to do with what the build made under its number.
    const auto liesBeside = [&](const QString& other) { return media.File(other).startsWith(media.File(name).chopped(4)); };
    QJsonArray files;
    for (const char* rendition : {"", "/360", "/540", "/1080"}) {
        const QString link = Media::VideoName(id + rendition, "mp4");
        if (!liesBeside(link)) continue;
        const VideoFacts facts = FactsOf(media.File(link));
        files.append(QJsonObject{{"type", "video/mp4"}, {"width", facts.width}, {"height", facts.height}, {"link", link}});
    }
    const QJsonObject play{{"progressive", files},
                           {"dash", QJsonObject{{"link", liesBeside(manifest) ? manifest : name}}},
                           {"hls", QJsonObject{{"link", name}}}};
    const VideoFacts facts = FactsOf(media.File(name));
    return {{"uri", "/videos/" + id}, {"name", "Video"},        {"duration", facts.seconds},
            {"width", facts.width},   {"height", facts.height}, {"play", play}};
}

QJsonObject DescribeSubtitles(const QString& id, const Media& media) {
    const QString name = Media::VideoName(id, "vtt");
    QJsonArray tracks;
    if (!media.File(name).isEmpty())
        tracks.append(QJsonObject{{"type", "subtitles"}, {"language", "en"}, {"active", true}, {"link", name}});
    return {{"total", tracks.size()}, {"data", tracks}};
}

}

QJsonObject AnswerAsVideoHost(const Request& request, const Media& media, const Keys& keys) {
    static const QRegularExpression Address(R"(\A/video/videos/(\d+)(/texttracks)?\z)");
    if (!SameSecret(request.BearerToken(), keys.videoToken)) throw Refusal{401, "The access token is not valid."};
    const QRegularExpressionMatch match = Address.match(request.path);
    const QString id = match.captured(1);
    if (media.File(Media::VideoName(id, "mp4")).isEmpty()) throw Refusal{404, "The requested video could not be found."};
    return media.WithUrls(match.captured(2).isEmpty() ? DescribeVideo(id, media) : DescribeSubtitles(id, media), request.BaseUrl());
}

}

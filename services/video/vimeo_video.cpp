/*
 * Turns the host's JSON reply into a video's fields and its playable addresses, and chooses among
 * them. The constructor reads either of two shapes, play or files, into the HLS and DASH addresses
 * and a list of progressive files. The choice by resolution relies on that list being sorted from
 * the highest down.
 */
#include "services/video/vimeo_video.h"
#include <QJsonArray>
#include <QRegularExpression>
#include "engine/device/device.h"
#include "engine_layer/logger.h"

namespace services {

// QJsonValue::toInt gives 0 for a string; by way of QVariant, "720" becomes 720.
static int numberOrItsText(const QJsonValue& value) { return value.toVariant().toInt(); }

QString ToString(StreamingResolution resolution) {
    using enum StreamingResolution;
    static const std::map<StreamingResolution, QString> names{
        {Default, "Default"},   {Adaptive, "Adaptive"},     {x360p, "x360p"},           {x540p, "x540p"},
        {x720p_HD, "x720p_HD"}, {x1080p_FHD, "x1080p_FHD"}, {x1440p_QHD, "x1440p_QHD"}, {x2160p_4K, "x2160p_4K"}};
    return names.contains(resolution) ? names.at(resolution) : QString::number(int(resolution));
}

VimeoVideo::VimeoVideo(const QJsonObject& reply) :
    name(reply["name"].toString()),
    uri(reply["uri"].toString()),
    description(reply["description"].toString()),
    duration(numberOrItsText(reply["duration"])),
    width(numberOrItsText(reply["width"])),
    height(numberOrItsText(reply["height"])),
    is3D(reply["spatial"].isObject()),
    projection(reply["spatial"]["projection"].toString()),
    stereoFormat(reply["spatial"]["stereo_format"].toString("mono")) {
    // A uri of /videos/123 gives the id 123 and adds " (123)" to the name. With no number at its
    // end the id is 0 and the name stays as it was.
    static const QRegularExpression idAtTheEnd("/([0-9]+)$");
    id = idAtTheEnd.match(uri).captured(1).toInt();
    if (id) name += QString(" (%1)").arg(id);

    const QJsonValue play = reply["play"];
    dashUrl = play["dash"]["link"].toString();
    hlsUrl = play["hls"]["link"].toString();
    // With a play object its progressive list is read, otherwise files. There the HLS and DASH
    // entries stand among the others, and are known by having no height and by their quality.
    for (const QJsonValue file : (play.isObject() ? play["progressive"] : reply["files"]).toArray()) {
        const auto link = file["link"].toString();
        if (!file["height"].isUndefined())
            progressiveFiles.push_back({numberOrItsText(file["height"]), link});
        else if (file["quality"] == "hls")
            hlsUrl = link;
        else if (file["quality"] == "dash")
            dashUrl = link;
    }
    // Stable, so files of equal height keep the reply's order and the first of them is chosen.
    std::ranges::stable_sort(progressiveFiles, std::greater(), &File::height);
}

QString VimeoVideo::GetAdaptiveVideoFileURL() const {
    const auto platform = Device::Now().Profile().platform;
    // Apple's own player takes HLS, not DASH.
    if (platform == DevicePlatform::iOS || platform == DevicePlatform::OSX || platform == DevicePlatform::tvOS) return hlsUrl;
    if (!dashUrl.isEmpty()) return dashUrl;
    LogProvider::GetLog(LogLevel::Warning).Warn("[Vimeo] No DASH manfiest found. Defaulting to HLS.");
    return hlsUrl;
}

QString VimeoVideo::GetVideoFileUrlByResolution(StreamingResolution resolution) const {
    if (resolution == StreamingResolution::Adaptive || progressiveFiles.empty()) return {};
    // With heights 1080, 720 and 360, a request for 540 finds 360. If all are higher, back() gives
    // the lowest; it needs the test for an empty list above.
    const auto fitting = std::ranges::find_if(progressiveFiles, [&](const File& file) { return file.height <= int(resolution); });
    const File& file = fitting == progressiveFiles.end() ? progressiveFiles.back() : *fitting;
    if (file.height != int(resolution))
        LogProvider::GetLog(LogLevel::Debug)
            .Debug("[Vimeo] This video does not have a {0} resolution. Defaulting to {1}p.", resolution, file.height);
    return file.link;
}
}

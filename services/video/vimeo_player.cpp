/*
 * Loads one video's information and picks an address to play from it. Load finds the id and asks
 * the API; OnReply turns the reply into an error reason or keeps it as the current video, then
 * signals. GetStreamingUrlForPlayer works on that kept video, so it has to come after
 * OnLoadSuccess.
 */
#include "services/video/vimeo_player.h"
#include <QJsonDocument>
#include <QRegularExpression>
#include "engine/cloud/cloud.h"

namespace services {

void VimeoPlayer::Load(const QString& videoUrlOrId) {
    // The optional parts keep a channel's name out of the search: in vimeo.com/channels/top10/123
    // the id is 123. Without them the 10 would be found first.
    static const QRegularExpression address("(vimeo.com)?(/channels/[^/]+)?/?([0-9]+)");
    bool isNumber = false;
    const int id = address.match(videoUrlOrId).captured(3).toInt(&isNumber);
    if (!isNumber) return Fail(VimeoErrorReason::InvalidVideoUrl, "[Vimeo] Invalid Vimeo URL");
    if (IsVideoMetadataLoaded() && video->id == id) return OnLoadSuccess();
    // Dropped before the request, so that a load that fails does not leave the former video to be
    // played.
    video.reset();
    api->GetVideoFileUrlByVimeoId(id, {this, &VimeoPlayer::OnReply}, "name,uri,duration,width,height,spatial,play,files,description");
}

void VimeoPlayer::OnReply(const WebResponse& response) {
    using enum VimeoErrorReason;
    if (response.result == WebResult::ConnectionError) return OnLoadError(ConnectionError);
    if (response.status == 401) return OnLoadError(TokenRefused);
    // Too many requests or a fault of the server may pass with time: 503 is a ServerError, 404 an
    // ApiError.
    if (!response.IsSuccess()) return OnLoadError(response.status >= 500 || response.status == 429 ? ServerError : ApiError);
    const auto document = QJsonDocument::fromJson(response.body);
    if (!document.isObject()) return Fail(ServerError, "[VimeoPlayer] The reply cannot be read"); // such as a hotspot's page
    const auto reply = document.object();
    const auto upgradePage = Cloud::Settings().videoUrl + "/upgrade";
    if (reply.contains("error")) return Fail(VideoNotFound, "Video could not be found");
    if (reply["user"]["account"] == "basic")
        return Fail(
            PermissionsError,
            "[VimeoPlayer] You do not have permission to stream videos. You must be a Vimeo Pro or Business customer. " + upgradePage);
    if (!reply["play"]["progressive"].isArray() && !reply["files"].isArray())
        return Fail(PermissionsError,
                    "[VimeoPlayer] You do not have permission to access to this video. You must be a Vimeo Pro or Business customer and "
                    "use videos from your own account. " +
                        upgradePage);
    // Stored before the signal, since a listener may ask for the address at once.
    video.emplace(reply);
    OnLoadSuccess();
}

void VimeoPlayer::Fail(VimeoErrorReason reason, const QString& message) {
    Log.Error(message);
    OnLoadError(reason);
}

void VimeoPlayer::GetStreamingUrlForPlayer(StreamingResolution resolution, const Callback<QString>& onComplete) {
    if (!IsVideoMetadataLoaded()) {
        Log.Error("Video not loaded");
        return onComplete({});
    }
    if (resolution != StreamingResolution::Adaptive) return onComplete(video->GetVideoFileUrlByResolution(resolution));
    const auto url = video->GetAdaptiveVideoFileURL();
    if (url.isEmpty()) return onComplete({});
    // A manifest names its parts from where its redirects end. Only that address is wanted.
    const auto onArrived = [=](const WebResponse& response) {
        // Only a lost connection falls back on the first address. After another failure the
        // address reached still counts.
        onComplete(response.result == WebResult::ConnectionError ? url : response.url);
    };
    // The range asks for the first byte only, which is enough to follow the redirects.
    Web::Send({.url = url, .headers = {{"Range", "bytes=0-0"}}, .timeout = VimeoApi::Timeout}, {this, onArrived});
}
}

/*
 * Builds the paths for a video's information and its subtitles and sends them with the access
 * token. Both calls meet in Request, which wraps the caller's callback so that a failure is logged
 * before it is passed on. Without a token the same wrapper gets a made-up 401, so callers have one
 * kind of refusal to handle.
 */
#include "services/video/vimeo_api.h"
#include "engine/cloud/cloud.h"
#include "engine/scene/stage.h"
#include "engine_layer/logger.h"

namespace services {

static void logVideoHostFailure(const WebResponse& response) {
    const auto log = LogProvider::GetLog(LogLevel::Warning);
    if (response.status == 401)
        log.Error("[VimeoApi] 401 Unauthorized request. Are you using a valid token?");
    else if (response.result == WebResult::ConnectionError)
        log.Warn("[VimeoApi] It seems like you are not connected to the internet or are having connection problems.");
    else
        log.Error("[VimeoApi] {0} - {1}", response.url, response.Text());
}

void VimeoApi::GetVideoFileUrlByVimeoId(int videoId, const Web::OnDone& onComplete, const QString& fields) {
    Request(Format("/videos/{0}?fields={1}", videoId, fields), onComplete);
}

void VimeoApi::GetVideoSubtitlesByVimeoId(int videoId, const Web::OnDone& onComplete) {
    Request(Format("/videos/{0}/texttracks", videoId), onComplete);
}

void VimeoApi::Request(const QString& path, const Web::OnDone& onComplete) {
    // The callback is copied into the lambda, since the reference may be gone when the reply
    // comes.
    const Web::OnDone onDone{this, [onComplete](const WebResponse& response) {
                                 if (!response.IsSuccess()) logVideoHostFailure(response);
                                 onComplete(response);
                             }};
    // Posted rather than called here, so the caller does not get its answer in the middle of its
    // own call.
    if (token.isEmpty()) return Stage::Post([onDone] { onDone({.result = WebResult::ProtocolError, .status = 401}); });
    Web::Send({.url = Cloud::Settings().videoUrl + path,
               .headers = {{"Authorization", "bearer " + token.toUtf8()}, {"Accept", "application/vnd.vimeo.*+json;version=3.4"}},
               .timeout = Timeout},
              onDone);
}
}

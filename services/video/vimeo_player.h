#pragma once
#include <optional>
#include "engine_layer/logger.h"
#include "framework/core/listeners.h"
#include "services/video/vimeo_api.h"
#include "services/video/vimeo_video.h"

namespace services {

// The last three may pass, and are worth another try: with a new token, when that was refused.
enum class VimeoErrorReason { InvalidVideoUrl = 1, ApiError, PermissionsError, VideoNotFound, ConnectionError, ServerError, TokenRefused };

// Turns a video's id into its information, and that into an address to play. Every request ends in one answer, for as
// long as this object lives.
class VimeoPlayer final : public Object {
public:
    explicit VimeoPlayer(const QString& accessToken) : api(Make<VimeoApi>(accessToken)) {}

    Signal<> OnLoadSuccess;
    Signal<VimeoErrorReason> OnLoadError;
    void SetAccessToken(const QString& token) { api->SetAccessToken(token); }
    void Load(const QString& videoUrlOrId); // the first digits in it are the id; the video loaded last comes from memory
    void Forget() { video.reset(); }        // its addresses may run out
    bool IsVideoMetadataLoaded() const { return video && !video->uri.trimmed().isEmpty(); }
    // An empty address when there is none.
    void GetStreamingUrlForPlayer(StreamingResolution resolution, const Callback<QString>& onComplete);

private:
    void OnReply(const WebResponse& response);
    void Fail(VimeoErrorReason reason, const QString& message);

    Logger Log{this, LogLevel::Warning};
    std::shared_ptr<VimeoApi> api;
    std::optional<VimeoVideo> video;
};
}

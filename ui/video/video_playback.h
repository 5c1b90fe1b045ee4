#pragma once
#include "engine/video/media_player.h"
#include "services/video/vimeo_player.h"

namespace ui {

using services::StreamingResolution;

enum class VideoErrorReason { None = 1, DecodeFailed = 2, LoadFailed = 3, NoInternetConnection = 4 };
enum class VideoButton { Play, Pause, Rewind };

// Keeps one video of the host playing: asks for it, opens its stream, and opens that again where it stood when it fails
// or hangs. It shows nothing; a VideoView shows its state.
class VideoPlayback final : public Object {
public:
    static std::shared_ptr<VideoPlayback> New(MediaPlayer& player, std::function<QString()> accessToken);
    VideoPlayback(MediaPlayer& p, std::function<QString()> t) : player(p), accessToken(std::move(t)) {}

    void Load(const QString& idOrUrl, StreamingResolution quality, bool autoPlay);
    void CloseVideo(); // the next load goes on from here
    void ChangeQuality(StreamingResolution to);
    void Play();
    void Pause(); // also while it loads: then it does not start
    void Rewind();
    void Seek(double seconds);
    // While it is held the film stands still and is not checked, but keeps its button.
    void SetHeld(bool on);
    void CheckForVideoSync(); // every five seconds

    VideoButton Button() const { return button; }
    bool IsLoading() const;
    bool IsInteractable() const { return phase == Phase::Open; }
    std::optional<VideoErrorReason> Error() const { return error; }

    Signal<> OnVideoEnded, OnVideoStalled, OnVideoUnstalled, OnVideoFirstFrameReady;
    Signal<VideoErrorReason> OnVideoError;
    Signal<> OnTokenRefused;                          // it is asked for again at each try
    std::optional<StreamingResolution> reloadQuality; // in place of the one that was asked for

private:
    enum class Phase { Idle, Asking, MustAskAgain, Opening, Open, MustReload };
    enum class Opening { First, Reload, QualityChange };

    void Ask();
    void OnLoadSuccess();
    void OnLoadError(services::VimeoErrorReason reason);
    void OpenStream(Opening why);
    void TryReloadVideo();
    void SaveTime();
    void OnPlayerEvent(MediaPlayerEvent event, MediaPlayerError code);
    void OnReadyToPlay();
    static VideoErrorReason GetVideoErrorReason(MediaPlayerError code);
    void OnPlayerError(MediaPlayerError code);

    Logger Log{this, LogLevel::Debug};
    MediaPlayer& player;
    std::function<QString()> accessToken;
    std::shared_ptr<services::VimeoPlayer> vimeoPlayer = Make<services::VimeoPlayer>(QString());
    QString video;
    StreamingResolution quality = StreamingResolution::Default;
    Phase phase = Phase::Idle;
    Opening opening = Opening::First; // why the stream was last opened
    VideoButton button = VideoButton::Play;
    std::optional<VideoErrorReason> error;
    double videoTimeSaved = 0;
    int openings = 0;
    bool isHeld = false, wasWaitingAtLastCheck = false;
};
}

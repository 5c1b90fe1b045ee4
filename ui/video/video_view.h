#pragma once
#include "engine_layer/async_resolver.h"
#include "engine_layer/update_controller.h"
#include "engine_layer/view.h"
#include "services/config/config_controller.h"
#include "ui/video/video_playback.h"

namespace ui {

// Fades a panel in and out.
class VideoFade {
public:
    void Show(Panel& panel, bool on);
    bool IsShown() const { return isShown; }

private:
    Tween tween;
    bool isShown = true;
};

// What every face of the player has: picture, play, pause and rewind, which fade while it plays, the ring and the
// error's text. Its template is a VideoFrame. When it is disabled the film pauses.
class VideoView : public TorvikViewDispatcher {
public:
    Signal<> OnVideoEnded, OnVideoStalled, OnVideoUnstalled, OnVideoFirstFrameReady;
    Signal<VideoErrorReason> OnVideoError;

    MediaPlayer& GetMediaPlayer() const { return *mediaPlayer; }
    void CloseVideo() { Playback().CloseVideo(); }
    bool ControlsActive() const { return controlsFade.IsShown(); }
    static QString GetVideoErrorText(VideoErrorReason reason);

protected:
    VideoPlayback& Playback();
    void OnViewEnable() override;
    void OnViewDisable() override;
    virtual void Update(double seconds);
    virtual void OnPlay() { Playback().Play(); }
    virtual void OnTouch() { ShowControls(!ControlsActive()); }
    void ShowControls(bool on) { controlsFade.Show(*controlsGroup, on); }
    virtual bool TakesPresses() { return Playback().IsInteractable(); }
    void ResetControlsInactiveTime() { controlsInactiveTime = 0; }
    // A press also keeps the controls from fading.
    void BindControl(Button& button, std::function<void()> action);
    void BindSwitch(Button& button, std::function<void()> action); // for one that gives its place to another

    Inject<services::IConfigController> ConfigController{this};
    Inject<IAsyncResolver> AsyncResolver{this};

private:
    static constexpr double InactiveDurationBeforeFade = 3, SyncInterval = 5;

    Inject<IUpdateController> UpdateController{this};
    Widget<MediaPlayer> mediaPlayer{this, "player"};
    Widget<TouchArea> videoTouch{this, "touch"};
    Widget<Panel> controlsGroup{this, "controls"};
    Widget<Button> buttonPlay{this, "play"};
    Widget<Button> buttonPause{this, "pause"};
    Widget<Button> buttonRewind{this, "rewind"};
    Widget<Panel> videoLoadMessage{this, "ring"};
    Widget<Label> videoErrorMessage{this, "error"};
    std::shared_ptr<VideoPlayback> playback;
    VideoFade controlsFade;
    double controlsInactiveTime = 0;
    IAsyncResolver::CallId syncCallId = IAsyncResolver::DefaultCallId;
};
}

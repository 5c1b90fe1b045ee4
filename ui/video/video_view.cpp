/*
 * Connects the player's buttons, touch area and messages to a playback object that is made on
 * first use. Enabling the view binds the controls, subscribes the refresh and starts a repeating
 * sync check; disabling it pauses the film and takes these down. The refresh derives what is
 * visible from the playback's state, so a button's handler only acts and then refreshes. An idle
 * time that presses and touches reset decides when the controls fade.
 */
#include "ui/video/video_view.h"
#include "engine/canvas/input.h"

namespace ui {

void VideoFade::Show(Panel& panel, bool on) {
    // Update asks for the fade out again on each call once the idle time is up, and this keeps
    // those calls from restarting it.
    if (std::exchange(isShown, on) == on) return;
    // An older fade out that finished later would switch off the panel that is now being shown.
    tween.Kill();
    // A fade out needs the panel active until its end too; the completion sets the final state.
    panel.SetActive(true);
    tween = panel.Fade(on, 0.2).OnComplete([&panel, on] { panel.SetActive(on); });
}

QString VideoView::GetVideoErrorText(VideoErrorReason reason) {
    return reason == VideoErrorReason::NoInternetConnection ? "No internet connection" : "This video is unavailable";
}

VideoPlayback& VideoView::Playback() {
    if (playback) return *playback;
    // The token is passed as a function, so one from a configuration loaded later can still be
    // read.
    playback = VideoPlayback::New(*mediaPlayer, [this] { return ConfigController->Config().Features.VimeoAccessToken; });
    // Who started on a bad line has the configuration that ships with the app, which knows no token.
    playback->OnTokenRefused.Add({this, [this] {
                                      // A refusal that comes while a load is running does not
                                      // start a second one.
                                      if (!ConfigController->IsLoading()) ConfigController->Load();
                                  }});
    playback->OnVideoEnded.Add({this, [this] {
                                    ShowControls(true);
                                    OnVideoEnded();
                                }});
    playback->OnVideoError.Add({this, [this](VideoErrorReason reason) { OnVideoError(reason); }});
    playback->OnVideoStalled.Add({this, [this] { OnVideoStalled(); }});
    playback->OnVideoUnstalled.Add({this, [this] { OnVideoUnstalled(); }});
    playback->OnVideoFirstFrameReady.Add({this, [this] { OnVideoFirstFrameReady(); }});
    return *playback;
}

void VideoView::OnViewEnable() {
    BindSwitch(*buttonPlay, [this] { OnPlay(); });
    BindSwitch(*buttonPause, [this] {
        Playback().Pause();
        ShowControls(true); // a key may have pressed it while it was faded
    });
    BindSwitch(*buttonRewind, [this] { Playback().Rewind(); });
    BindTorvikEvent(videoTouch->OnPointerClick, [this](const TouchArea::Touch&) {
        ResetControlsInactiveTime();
        OnTouch();
    });
    UpdateController->SubscribeForUpdate({this, &VideoView::Update});
    syncCallId = AsyncResolver->IntervalCall({&Playback(), &VideoPlayback::CheckForVideoSync}, SyncInterval);
    ShowControls(true);
    Update(0);
}

void VideoView::OnViewDisable() {
    // Uses the member and not Playback(), which would make a playback just to pause it.
    if (playback) playback->Pause();
    UnbindAllTorvikEvents();
    UpdateController->Unsubscribe({this, &VideoView::Update});
    AsyncResolver->CancelCall(syncCallId);
}

void VideoView::BindControl(Button& button, std::function<void()> action) {
    BindTorvikEvent(button.OnClick, [this, action] {
        ResetControlsInactiveTime();
        action();
        // Swaps the buttons at once, and the zero adds no idle time.
        Update(0);
    });
}

void VideoView::BindSwitch(Button& button, std::function<void()> action) {
    BindControl(button, [action] {
        // The second tap of a double one would land on the button that has taken this one's place,
        // such as pause after play, and undo the first.
        Input::IgnoreSecondTap();
        action();
    });
}

void VideoView::Update(double seconds) {
    const auto& now = Playback();
    for (auto [button, kind] :
         {std::pair(&*buttonPlay, VideoButton::Play), {&*buttonPause, VideoButton::Pause}, {&*buttonRewind, VideoButton::Rewind}}) {
        button->SetActive(now.Button() == kind && TakesPresses()); // else the ring or the text stands in its place, or soon will
        button->SetInteractable(TakesPresses());
    }
    videoLoadMessage->SetActive(now.IsLoading());
    videoErrorMessage->SetActive(now.Error().has_value());
    if (now.Error()) videoErrorMessage->SetText(GetVideoErrorText(*now.Error()));

    controlsInactiveTime += seconds;
    // Idle time also grows while paused, but the play button resets it, so the controls stay for 3
    // seconds after that press.
    if (mediaPlayer->IsPlaying() && controlsInactiveTime >= InactiveDurationBeforeFade) ShowControls(false);
}
}

/*
 * Runs a lesson step built around a film. The view passes on what the player and the two
 * orientation buttons report; the mediator stores the chosen settings, finishes the step and
 * decides which screen orientations are allowed. Enabling maps the events, takes a wake lock,
 * starts the orientation check and then makes this view the live one. The last live view is shared
 * by all mediators of this class, so opening one film closes the one before.
 */
#include "lesson_screens/view/video/lesson_video_screen.h"
#include "engine_layer/app_controller.h"

namespace lesson_screens {

static constexpr auto bothLandscapeSides = DeviceScreenOrientation::LandscapeLeft | DeviceScreenOrientation::LandscapeRight;

void LessonVideoScreenView::OnViewEnable() {
    BindTorvikEvent(buttonPortrait->OnClick, OnPortrait);
    BindTorvikEvent(buttonLandscape->OnClick, OnLandscape);
    BindTorvikEvent(mediaPlayerView->OnVideoQualityChanged, OnVideoQualityChanged);
    BindTorvikEvent(mediaPlayerView->OnVideoSpeedChanged, OnVideoSpeedChanged);
    BindTorvikEvent(mediaPlayerView->OnVideoSubtitles, OnVideoSubtitles);
    BindTorvikEvent(mediaPlayerView->OnVideoEnded, OnVideoEnded);
    BindTorvikEvent(mediaPlayerView->OnVideoError, OnVideoError);
}

// Only if the film's own button has turned it. A phone that lies on its side stays so.
bool LessonVideoScreenView::LeaveFullScreen() const {
    // Portrait is missing from the allowed orientations only while a landscape choice is in force.
    // Leaving goes through the portrait button's own signal, so it takes the same path as a tap.
    const bool isHeldThere = !(int(DeviceController->AvailableOrientations()) & int(DeviceScreenOrientation::Portrait));
    if (isHeldThere) buttonPortrait->OnClick();
    return isHeldThere;
}

void LessonVideoScreenMediator::OnAwake() {
    using services::Settings;
    // Has to come before the film is loaded, since the player view loads with the quality it was
    // given here.
    View->Player().SetVideoSettings({SettingsController->Get(Settings::VideoQuality), SettingsController->Get(Settings::VideoSpeed),
                                     SettingsController->Get(Settings::VideoSubtitles), StepData.CCsURL});
    View->SetMainButtonEnabled(false);
    View->SetMainButtonKind(LessonButtonKind::Continue);
    Ready();
}

template <class T> void LessonVideoScreenMediator::StoreOn(const Event<T>& event, const services::Setting<T>& setting) {
    // The handler keeps a reference to the setting, so the setting must outlive the mapping. The
    // event's value is passed on as it is.
    EventMap->Map(*View, event, this, [this, &setting](T value) { SettingsController->Set(setting, value); });
}

void LessonVideoScreenMediator::OnEnabled() {
    using V = LessonVideoScreenView;
    StoreOn(V::OnVideoQualityChanged, services::Settings::VideoQuality);
    StoreOn(V::OnVideoSpeedChanged, services::Settings::VideoSpeed);
    StoreOn(V::OnVideoSubtitles, services::Settings::VideoSubtitles);
    EventMap->Map(*View, V::OnPortrait, this, [this] { Allow(DeviceScreenOrientation::Portrait); });
    EventMap->Map(*View, V::OnLandscape, this, &LessonVideoScreenMediator::OnLandscape);
    EventMap->Map(*View, V::OnVideoEnded, this, &LessonVideoScreenMediator::Finish);
    EventMap->Map(*View, V::OnVideoError, this, [this](ui::VideoErrorReason reason) {
        // A failed load or a lost connection leaves the step open, as the film may still be seen
        // later. Other errors finish it, so that a film that cannot play does not block the
        // lesson.
        if (reason != ui::VideoErrorReason::LoadFailed && reason != ui::VideoErrorReason::NoInternetConnection) Finish();
    });
    wakeLock.emplace();
    EventMap->Map(::AppEvent::Pause, this, [this](bool paused) { paused ? wakeLock.reset() : void(wakeLock.emplace()); });
    intervalId = AsyncResolver->IntervalCall({this, &LessonVideoScreenMediator::CheckDeviceOrientation}, DeviceOrientationCheckTimeout);
    MediaPlayersObserver->Add(*View);
    BecomeLive();
    if (View->Player().GetMediaPlayer().IsFinished()) Finish(); // it may have ended as the menu opened
}

void LessonVideoScreenMediator::OnDisabled() {
    wakeLock.reset();
    AsyncResolver->CancelCall(intervalId);
    AsyncResolver->CancelCall(bothSidesId);
}

void LessonVideoScreenMediator::BecomeLive() {
    // The same view again means the step was only covered, and its film is not loaded anew. A view
    // that is gone locks to null and needs no closing.
    const auto last = std::exchange(lastVideoView, View->weak_from_this()).lock();
    if (last.get() == &*View) return;
    if (last && !last->IsDestroyed()) static_cast<LessonVideoScreenView&>(*last).Player().CloseVideo();
    const auto load = [this] {
        // Checked after the delay, because another film may have become live by then. The film
        // starts by itself only if the step is unfinished and the view still enabled.
        if (lastVideoView.lock().get() == &*View) View->Player().LoadVideo(StepData.VideoIDOrUrl(), !IsFinished() && View->Enabled());
    };
    AsyncResolver->DelayedCall({this, load}, LoadDelay);
}

void LessonVideoScreenMediator::Finish() {
    // The end of the film, an error and a return to an ended film all lead here, so the step may
    // be finished already.
    if (!IsFinished()) Finished();
}

void LessonVideoScreenMediator::Allow(DeviceScreenOrientation orientations) {
    // A pending switch to both landscape sides would otherwise fire later and overrule this
    // choice.
    AsyncResolver->CancelCall(bothSidesId);
    DeviceController->SetAvailableOrientations(orientations);
}

void LessonVideoScreenMediator::OnLandscape() {
    // One side alone is allowed first, and the other joins a second later. Allow also cancels the
    // call of an earlier tap before its id is overwritten, so quick taps leave one call pending.
    Allow(DeviceScreenOrientation::LandscapeLeft);
    bothSidesId =
        AsyncResolver->DelayedCall({this, [this] { DeviceController->SetAvailableOrientations(bothLandscapeSides); }}, BothSidesDelay);
}

// A button's choice lasts until the device is turned the way the screen shows. From then on the screen follows it again.
void LessonVideoScreenMediator::CheckDeviceOrientation() {
    using enum DeviceOrientation;
    const auto held = DeviceController->DeviceOrientation();
    // Flat and unknown readings say nothing about the side, and they return before the exchange,
    // so the last real reading stays stored. An unchanged reading also ends here.
    if (held == Unknown || held == FaceUp || held == FaceDown || std::exchange(deviceOrientation, held) == held) return;
    const bool showsLandscape = int(DeviceController->DeviceScreenOrientation()) & int(bothLandscapeSides);
    // Say the landscape button was pressed on an upright phone: the screen shows landscape and the
    // choice holds. Once the phone is turned on its side, both agree, and portrait and both
    // landscape sides are allowed again.
    if (showsLandscape == (held == LandscapeLeft || held == LandscapeRight)) Allow(DeviceScreenOrientation::Portrait | bothLandscapeSides);
}
}

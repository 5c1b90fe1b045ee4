/*
 * Declares the view and the mediator of a film step. The view turns signals of its widgets into
 * events, and the mediator maps those each time it is enabled. What OnEnabled starts, the wake
 * lock and the timed calls, OnDisabled has to end. Registration with the observer follows another
 * rhythm and lasts until the mediator is destroyed.
 */
#pragma once
#include "engine/device/screen_wake_lock.h"
#include "engine_layer/device_controller.h"
#include "lesson_screens/internal/media_players_observer.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "lesson_screens/view/video/media_player_view.h"
#include "records/steps/films_and_words.h"
#include "services/settings/settings_controller.h"

namespace lesson_screens {

class LessonVideoScreenView final : public LessonStepScreenView {
public:
    inline static constexpr Event<> OnPortrait{type<LessonVideoScreenView>, "OnPortrait"};
    inline static constexpr Event<> OnLandscape{type<LessonVideoScreenView>, "OnLandscape"};
    inline static constexpr Event<StreamingResolution> OnVideoQualityChanged{type<LessonVideoScreenView>, "OnVideoQualityChanged"};
    inline static constexpr Event<float> OnVideoSpeedChanged{type<LessonVideoScreenView>, "OnVideoSpeedChanged"};
    inline static constexpr Event<bool> OnVideoSubtitles{type<LessonVideoScreenView>, "OnVideoSubtitles"};
    inline static constexpr Event<> OnVideoEnded{type<LessonVideoScreenView>, "OnVideoEnded"};
    inline static constexpr Event<ui::VideoErrorReason> OnVideoError{type<LessonVideoScreenView>, "OnVideoError"};

    MediaPlayerView& Player() const { return *mediaPlayerView; }
    // An open menu uses up the first step back, and only the next one leaves full screen. False
    // means there was nothing to leave in here.
    bool GoBackWithin() const override { return mediaPlayerView->CloseMenu() || LeaveFullScreen(); }

private:
    void OnViewEnable() override;
    bool LeaveFullScreen() const;

    Inject<IDeviceController> DeviceController{this};
    Widget<MediaPlayerView> mediaPlayerView{this, "mediaPlayer"};
    Widget<Button> buttonPortrait{this, "portrait"};
    Widget<Button> buttonLandscape{this, "landscape"};
};

class LessonVideoScreenMediator final : public LessonStepScreenMediator<LessonVideoScreenView, records::LessonStepDataVideo> {
    // The device is polled once a second, so a turn may take that long to be noticed.
    static constexpr double DeviceOrientationCheckTimeout = 1, LoadDelay = 0.1, BothSidesDelay = 1;

    bool HasCorrectStatement() const override { return false; }
    void OnAwake() override;
    void OnEnabled() override;
    void OnDisabled() override;
    // The view is added on each enabling but removed only here, so it stays registered while the
    // step is covered.
    void OnDestroyed() override { MediaPlayersObserver->Remove(*View); }
    void OnFinished() override { View->SetMainButtonEnabled(true); }

    // T is deduced from the event and from the setting, so a pair whose types differ does not
    // compile.
    template <class T> void StoreOn(const Event<T>& event, const services::Setting<T>& setting);
    void BecomeLive();
    void Finish();
    void Allow(DeviceScreenOrientation orientations);
    void OnLandscape();
    void CheckDeviceOrientation();

    Inject<IDeviceController> DeviceController{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<services::ISettingsController> SettingsController{this};
    Inject<IMediaPlayersObserver> MediaPlayersObserver{this};
    // Weak, so that remembering a view does not keep it alive after its screen is gone.
    static inline std::weak_ptr<Object> lastVideoView; // only one film is open at a time
    // Empty while the step is disabled or the app is paused; emplace takes the lock and reset
    // gives it back.
    std::optional<ScreenWakeLock> wakeLock;
    // The last reading that was neither flat nor unknown. It begins as Unknown, so the first real
    // reading counts as a turn.
    DeviceOrientation deviceOrientation = DeviceOrientation::Unknown;
    IAsyncResolver::CallId intervalId = IAsyncResolver::DefaultCallId, bothSidesId = IAsyncResolver::DefaultCallId;
};
}

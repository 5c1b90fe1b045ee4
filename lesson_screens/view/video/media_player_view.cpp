/*
 * Surrounds the base video view with jumps, a timeline, menus and subtitles. Update lets the
 * timeline act first, then sets the controls by the state of the playback, and calls the base
 * last. The menus are made late, so code that touches them has to allow for a null pointer.
 * Changes of quality, speed and subtitles go to the player and out as signals, through which the
 * owner can store them.
 */
#include "lesson_screens/view/video/media_player_view.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

void MediaPlayerView::SetVideoSettings(const VideoSettings& to) {
    settings = to;
    if (!MediaPlayerMenus::OffersSpeed(settings.speed)) settings.speed = 1; // a damaged setting must not cost the film
    if (menus) ShowSettingsInMenus();
    GetMediaPlayer().SetPlaybackRate(settings.speed);
    // The settings already hold this value, so the call brings the buttons and subtitles into line
    // without raising a signal.
    SetSubtitles(settings.subtitlesEnabled);
}

// A film that stands still keeps the button that starts it.
void MediaPlayerView::LoadVideo(const QString& idOrUrl, bool autoPlay) {
    ShowControls(!autoPlay);
    Playback().Load(idOrUrl, settings.quality, autoPlay);
}

bool MediaPlayerView::AreSubtitlesAvailable() const {
    // An address of nothing but spaces counts as none.
    return ConfigController->Config().Features.SubtitlesEnabled && !settings.subtitlesUrl.trimmed().isEmpty();
}

void MediaPlayerView::OnViewEnable() {
    BindControl(*buttonTimeBack, [this] { Jump(-VideoJumpTime); });
    BindControl(*buttonTimeForward, [this] { Jump(VideoJumpTime); });
    BindSwitch(*buttonEnableSubtitles, [this] { SetSubtitles(true); });
    BindSwitch(*buttonDisableSubtitles, [this] { SetSubtitles(false); });
    BindControl(*buttonOptions, [this] { OpenOrCloseMenus(); });
    // Menus from an earlier enabling are bound again here; new ones are bound when they are made.
    if (menus) FollowMenus();
    BindTorvikEvent(OnVideoFirstFrameReady, [this] { SetSubtitles(settings.subtitlesEnabled && AreSubtitlesAvailable()); });
    VideoView::OnViewEnable();
}

// Few films see them, so they are made at the first touch.
void MediaPlayerView::OpenOrCloseMenus() {
    if (!menus) {
        menus = ui::makeChild(*menusPlace, "MediaPlayerMenus").GetAwake<MediaPlayerMenus>();
        // The stored values are marked before anyone follows the menus.
        ShowSettingsInMenus();
        FollowMenus();
    }
    menus->SetOpen(!menus->IsOpen());
}

void MediaPlayerView::ShowSettingsInMenus() {
    menus->SetQualityInfo(settings.quality, ConfigController->Config().Features.AutoVideoQualityEnabled);
    menus->SetSpeedInfo(settings.speed);
}

void MediaPlayerView::FollowMenus() {
    BindTorvikEvent(menus->OnQualityChosen, &MediaPlayerView::ChangeQuality);
    BindTorvikEvent(menus->OnSpeedChosen, &MediaPlayerView::ChangeSpeed);
}

void MediaPlayerView::Update(double seconds) {
    auto& playback = Playback();
    timeline->Update(playback, GetMediaPlayer(), seconds);
    const bool isOpen = playback.IsInteractable();
    // The jumps disappear while the main button offers a rewind, whereas the tools below stay
    // visible and are only blocked.
    for (auto* jump : {&*buttonTimeBack, &*buttonTimeForward}) jump->SetActive(isOpen && playback.Button() != ui::VideoButton::Rewind);
    for (auto* tool : {&*buttonOptions, &*buttonEnableSubtitles, &*buttonDisableSubtitles}) tool->SetInteractable(isOpen);
    // A menu must not stay open over controls that can no longer be used.
    if (!isOpen) CloseMenu();
    // An open menu or a drag counts as activity, so the controls do not vanish under the user's
    // finger. This has to come before the base's Update.
    if ((menus && menus->IsOpen()) || timeline->IsDragged()) ResetControlsInactiveTime();
    VideoView::Update(seconds);
}

bool MediaPlayerView::CloseMenu() {
    const bool wasOpen = menus && menus->IsOpen();
    if (wasOpen) menus->SetOpen(false);
    return wasOpen;
}

void MediaPlayerView::OnTouch() {
    // A touch on the film closes an open menu and is still passed on to the base.
    CloseMenu();
    VideoView::OnTouch();
}

void MediaPlayerView::Jump(double seconds) {
    // A jump starts from the current time, which is not settled during a drag or a seek. Taps made
    // meanwhile are dropped, so two quick taps do not add up to 30 seconds.
    if (!timeline->IsDragged() && !GetMediaPlayer().IsSeeking()) Playback().Seek(GetMediaPlayer().CurrentTime() + seconds);
}

void MediaPlayerView::ChangeQuality(StreamingResolution quality) {
    settings.quality = quality;
    // Only when the button offers a pause are the controls put away; a film that stands still
    // keeps them, as in LoadVideo.
    if (Playback().Button() == ui::VideoButton::Pause) ShowControls(false);
    Playback().ChangeQuality(quality);
    OnVideoQualityChanged(quality);
}

void MediaPlayerView::ChangeSpeed(float speed) {
    GetMediaPlayer().SetPlaybackRate(speed);
    OnVideoSpeedChanged(speed);
}

// Does nothing while the feature is switched off. The subtitles ask for the film's time through a
// callback, which answers -1 until the duration is known.
void MediaPlayerView::SetSubtitles(bool on) {
    if (!ConfigController->Config().Features.SubtitlesEnabled) return;
    // Told only when the value changes, so a repeated call does not store it again.
    if (std::exchange(settings.subtitlesEnabled, on) != on) OnVideoSubtitles(on);
    if (!AreSubtitlesAvailable()) return;
    // Each time, since the line may have failed them before. Once loaded, they come from memory.
    subtitlesComponent->Initialize(settings.subtitlesUrl,
                                   [this] { return GetMediaPlayer().Duration() > 0 ? GetMediaPlayer().CurrentTime() : -1; });
    // The two buttons take turns in view: the one shown leads to the other state.
    buttonEnableSubtitles->SetActive(!on);
    buttonDisableSubtitles->SetActive(on);
    subtitlesComponent->SetActive(on);
}
}

/*
 * Declares the player as the lesson screen uses it: settings go in first, then a film is loaded,
 * and the user's changes come back as signals. The settings struct is the working copy that
 * loading and subtitles read, while lasting storage is left to the owner of the view.
 */
#pragma once
#include "lesson_screens/view/video/media_player_menus.h"
#include "lesson_screens/view/video/media_player_timeline.h"
#include "ui/video/subtitles_component.h"
#include "ui/video/video_view.h"

namespace lesson_screens {

struct VideoSettings {
    StreamingResolution quality{};
    float speed = 1;
    bool subtitlesEnabled = false;
    QString subtitlesUrl; // blank: there are none
};

// The lessons' face of the player: it adds jumps, a timeline, quality, speed and subtitles.
class MediaPlayerView final : public ui::VideoView {
public:
    Signal<StreamingResolution> OnVideoQualityChanged;
    Signal<float> OnVideoSpeedChanged;
    Signal<bool> OnVideoSubtitles;

    void SetVideoSettings(const VideoSettings& to);
    void LoadVideo(const QString& idOrUrl, bool autoPlay);
    // Also called when playback stops being interactable and on a touch, where the result is not
    // needed.
    bool CloseMenu(); // false when none is open

private:
    // Seconds, used in both directions: from 40 the jumps lead to 25 and 55.
    static constexpr double VideoJumpTime = 15;

    void OnViewEnable() override;
    void Update(double seconds) override;
    void OnTouch() override;
    void OpenOrCloseMenus();
    void ShowSettingsInMenus();
    void FollowMenus();
    bool AreSubtitlesAvailable() const;
    void Jump(double seconds);
    void ChangeQuality(StreamingResolution quality);
    void ChangeSpeed(float speed);
    void SetSubtitles(bool on);

    Widget<Button> buttonTimeBack{this, "jumpBack"};
    Widget<Button> buttonTimeForward{this, "jumpForward"};
    Widget<Button> buttonEnableSubtitles{this, "enableSubtitles"};
    Widget<Button> buttonDisableSubtitles{this, "disableSubtitles"};
    Widget<Button> buttonOptions{this, "options"};
    Widget<MediaPlayerTimeline> timeline{this, "timeline"};
    Widget<Panel> menusPlace{this, "menus"};
    Widget<ui::SubtitlesComponent> subtitlesComponent{this, "subtitles"};
    // Null until the options button is first used, then a child made under menusPlace. It is kept
    // for later openings.
    MediaPlayerMenus* menus = nullptr;
    VideoSettings settings;
};
}

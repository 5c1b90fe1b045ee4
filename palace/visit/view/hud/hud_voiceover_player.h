#pragma once
#include "engine/sound/audio_source.h"
#include "palace/visit/view/hud/hud_fade.h"
#include "services/storage/storage_controller.h"
#include "ui/video/subtitles_component.h"

namespace palace {

// Speaks one clip at a time, with its subtitles and a button that skips it. A clip that cannot be fetched counts as skipped.
class HUDVoiceoverPlayer final : public ui::WidgetView<Panel> {
public:
    void Start(const QString& clipUrl, const QString& subtitlesUrl);
    void Skip();
    void Stop();             // at once
    void SetPaused(bool on); // also holds for a clip that is still to come
    bool IsPlaying() const { return state != State::Silent; }

    Signal<> OnEnd, OnSkip;

private:
    enum class State { Silent, Fetching, Speaking, FadingOut };

    void PostConstruct() override;
    void OnClip(const AudioClip& clip);

    Logger Log{this, LogLevel::Warning};
    Inject<services::IStorageController> StorageController{this};
    Widget<Panel> subtitlesGroup{this, "subtitlesGroup"};
    Widget<ui::SubtitlesComponent> subtitles{this, "subtitles"};
    Widget<Button> buttonSkip{this, "skipVoice"};
    std::shared_ptr<AudioSource> speaker;
    State state = State::Silent;
    int request = 0; // an answer to an earlier one is dropped
    bool isPaused = false;
    Tween fade;
};
}

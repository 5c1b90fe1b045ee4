#pragma once
#include "engine_layer/view.h"
#include "ui/video/video_playback.h"

namespace lesson_screens {

// Shows where a film stands and what is loaded, and lets a finger move it. Under the finger the film stands still.
class MediaPlayerTimeline final : public TorvikViewDispatcher {
public:
    void Update(ui::VideoPlayback& playback, const MediaPlayer& player, double seconds);
    bool IsDragged() const { return drag != Drag::None; }

private:
    static constexpr double TimelineSeekDelay = 1;

    void PostConstruct() override;
    void FollowFinger(ui::VideoPlayback& playback, const MediaPlayer& player, double seconds);
    void Show(const MediaPlayer& player);

    Widget<Slider> sliderTimeline{this, "slider"};
    Widget<Label> textTimeDuration{this, "time"};
    enum class Drag { None, Dragging, Arriving } drag = Drag::None;
    bool isMoved = false; // since the last seek
    double sinceSeek = 0;
    QVariantList buffered;
};
}

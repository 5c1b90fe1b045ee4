/*
 * Ties a slider to a film, once for each update. The user's input is handled first and may hold
 * the film or seek in it; then the slider, the times and the loaded ranges are drawn. A drag runs
 * from Dragging through Arriving to None, and the film is held all the while.
 */
#include "lesson_screens/view/video/media_player_timeline.h"
#include "services/utils/date_time_extensions.h"

namespace lesson_screens {

void MediaPlayerTimeline::PostConstruct() {
    BindTorvikEvent(sliderTimeline->OnValueChanged, [this](double) { isMoved = true; });
}

void MediaPlayerTimeline::Update(ui::VideoPlayback& playback, const MediaPlayer& player, double seconds) {
    sliderTimeline->SetInteractable(playback.IsInteractable());
    FollowFinger(playback, player, seconds);
    // Without a known duration the fractions in Show would divide by zero.
    if (player.Duration() > 0) Show(player);
}

// A tap and a key are drags that are over at once. The film goes on when the last seek has arrived.
void MediaPlayerTimeline::FollowFinger(ui::VideoPlayback& playback, const MediaPlayer& player, double seconds) {
    const bool isDown = sliderTimeline->IsPressed();
    // A tap that was over between two updates is still seen through isMoved. A new press during
    // Arriving goes back to Dragging.
    if (drag != Drag::Dragging && (isDown || isMoved)) {
        drag = Drag::Dragging;
        sinceSeek = 0;
        playback.SetHeld(true);
    }
    if (drag == Drag::Dragging) {
        sinceSeek += seconds;
        // A release seeks at once. Under a moving finger, with updates 0.25 seconds apart, the
        // first seek goes out on the fourth, and later ones also wait until the last has arrived.
        if (isMoved && (!isDown || (sinceSeek >= TimelineSeekDelay && !player.IsSeeking()))) {
            playback.Seek(sliderTimeline->Value() * player.Duration());
            isMoved = false;
            sinceSeek = 0;
        }
        if (!isDown) drag = Drag::Arriving;
    }
    // Deliberately no else: a press that moved nothing can pass through Arriving to None in one
    // update.
    if (drag == Drag::Arriving && !player.IsSeeking()) {
        drag = Drag::None;
        playback.SetHeld(false);
    }
}

void MediaPlayerTimeline::Show(const MediaPlayer& player) {
    using services::DateTimeExtensions;
    const auto clock = [](double time) {
        return DateTimeExtensions::FormatSeconds(qint64(time), DateTimeExtensions::SecondsFormat::TimerWithMinifiedHours);
    };
    const double duration = player.Duration(), time = drag == Drag::Dragging ? sliderTimeline->Value() * duration : player.CurrentTime();
    // Silent, so that following the film does not set isMoved.
    if (drag != Drag::Dragging) sliderTimeline->SetValueSilent(time / duration);
    textTimeDuration->SetText(clock(time) + " / " + clock(duration));

    QVariantList shares;
    // A flat list of start and end as shares of the film: seconds 30 to 60 of 120 become 0.25 and
    // 0.5.
    for (const auto& [start, end] : player.BufferedRanges()) shares << std::max(0., start / duration) << std::min(1., end / duration);
    if (std::exchange(buffered, shares) != shares) dynamic_cast<Panel&>(Node()).SetProperty("buffered", shares);
}
}

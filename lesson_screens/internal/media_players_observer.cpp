/*
 * Polls the added video screens on one shared timer, pausing films whose screen is not enabled and
 * restoring their mute setting when it is again. The first view added starts the timer and the
 * last one removed cancels it.
 */
#include "lesson_screens/internal/media_players_observer.h"
#include "lesson_screens/view/video/lesson_video_screen.h"

namespace lesson_screens {

void MediaPlayersObserver::Add(LessonVideoScreenView& view) {
    if (IsDestroyed() || std::ranges::count(mediaPlayerInfos, &view, &MediaPlayerObserverInfo::VideoScreenView)) return;
    mediaPlayerInfos.push_back({&view});
    if (mediaPlayerInfos.size() == 1) updateId = AsyncResolver->IntervalCall({this, &MediaPlayersObserver::Poll}, IntervalCall);
}

void MediaPlayersObserver::Remove(LessonVideoScreenView& view) {
    const bool wasThere = std::erase_if(mediaPlayerInfos, [&](const auto& info) { return info.VideoScreenView == &view; });
    if (wasThere && mediaPlayerInfos.empty() && !IsDestroyed()) AsyncResolver->CancelCall(updateId);
}

void MediaPlayersObserver::Poll() {
    for (auto& info : mediaPlayerInfos) {
        auto& player = info.VideoScreenView->Player().GetMediaPlayer();
        const bool isActive = info.VideoScreenView->Enabled();
        // Mute is touched only when the screen changes between shown and hidden.
        if (std::exchange(info.IsActive, isActive) != isActive) {
            if (!isActive) info.WasMutedBefore = player.IsMuted();
            player.SetMuted(isActive && info.WasMutedBefore);
        }
        // Checked at every poll, so a film that starts while already hidden is stopped too.
        if (!isActive && player.IsPlaying()) player.Pause();
    }
}
}

/*
 * Counts down with one repeating call a second, which also raises the end.
 */
#include "palace/visit/view/hud/hud_countdown.h"
#include "services/utils/date_time_extensions.h"

namespace palace {

void HUDCountdown::Set(int seconds) {
    secondsLeft = seconds;
    Item().SetText(services::DateTimeExtensions::FormatSeconds(seconds, services::DateTimeExtensions::SecondsFormat::Timer));
}

void HUDCountdown::TryStart() {
    // Below 1 nothing starts, and OnEnd is not raised either.
    if (secondsLeft < 1) return;
    Stop();
    tick = AsyncResolver->IntervalCall({this, &HUDCountdown::Tick}, 1);
}

void HUDCountdown::Tick() {
    if (isPaused) return;
    if (secondsLeft > 0) return Set(secondsLeft - 1);
    // Zero stays for one tick: 2 goes to 1, then 0, and the third tick ends it.
    Stop();
    OnEnd();
}
}

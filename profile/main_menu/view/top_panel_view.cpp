/*
 * Passes clicks on the counters on as events and formats the heart timer and the streak for
 * display.
 */
#include "profile/main_menu/view/top_panel_view.h"
#include "services/utils/date_time_extensions.h"

namespace profile {

void TopPanelView::OnViewEnable() {
    BindTorvikEvent(lociComponent->OnClick, OnLoci);
    BindTorvikEvent(heartsComponent->OnClick, OnHearts);
    BindTorvikEvent(streaksComponent->OnClick, OnStreak);
}

// Sets just the text; UpdateHeartsTimerVisible decides whether it is seen.
void TopPanelView::UpdateHeartsTimer(qint64 secondsLeft) {
    using services::DateTimeExtensions;
    heartsComponent->SetProperty("note",
                                 DateTimeExtensions::FormatSeconds(secondsLeft, DateTimeExtensions::SecondsFormat::TimerWithMinifiedHours));
}

void TopPanelView::UpdateStreak(bool enabled, int day, bool isExtended) {
    streaksComponent->SetActive(enabled);
    // A hidden counter keeps its old text and state, which are set again when it is enabled.
    if (!enabled) return;
    streaksComponent->SetText(QString::number(day));
    // The first match wins: day 3 is "notExtended" until it is extended, and day 0 without
    // extension is "neutral".
    streaksComponent->SetState(isExtended ? "extended" : day > 0 ? "notExtended" : "neutral");
}
}

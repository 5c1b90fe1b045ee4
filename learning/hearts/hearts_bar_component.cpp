/*
 * Draws a row of hearts and the countdown to the next one. Show brings the whole bar up to date,
 * while a mere tick needs no more than UpdateTimer.
 */
#include "learning/hearts/hearts_bar_component.h"
#include <algorithm>
#include "learning/hearts/hearts_controller.h"
#include "services/utils/date_time_extensions.h"
#include "ui/reuse_children.h"

namespace learning {

void HeartsBarComponent::SetHeartsMax(int count) {
    // A negative maximum gives an empty row.
    items = ui::reuseChildren<Panel>(*container, "HeartsBarItemComponent", std::max(count, 0));
}

void HeartsBarComponent::UpdateHearts(int hearts) {
    // With 5 items and 3 hearts, items 0 to 2 are filled. Hearts beyond the maximum fill the row
    // and show no further.
    for (int i = 0; i < std::ssize(items); ++i) items[i]->SetProperty("filled", i < hearts);
}

void HeartsBarComponent::UpdateTimer(qint64 seconds) {
    using services::DateTimeExtensions;
    textTimer->SetText(DateTimeExtensions::FormatSeconds(seconds, DateTimeExtensions::SecondsFormat::TimerWithMinifiedHours));
}

void HeartsBarComponent::Show(const IHeartsController& hearts) {
    // The row needs its items before UpdateHearts can fill them.
    SetHeartsMax(hearts.HeartsMax());
    UpdateHearts(hearts.Hearts());
    UpdateTimer(hearts.HeartSecondsLeft());
    UpdateTimerVisibility(!hearts.IsMaxHearts());
}
}

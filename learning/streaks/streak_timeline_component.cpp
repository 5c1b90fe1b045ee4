/*
 * Fills the cells of the week strip by position, handing each day over as named properties of its
 * cell.
 */
#include "learning/streaks/streak_timeline_component.h"
#include "engine/format.h"

namespace learning {

void StreakTimelineComponent::SetInfo(const std::vector<StreakTimelineDayInfo>& infos) {
    const auto cells = days->Children();
    // The loop runs over the cells, not the days: with 5 days for 7 cells the last two get an
    // empty weekday and reward 0, and days beyond the last cell are not shown.
    for (std::size_t i = 0; i < cells.size(); ++i) {
        const bool isFilled = i < infos.size();
        const auto info = isFilled ? infos[i] : StreakTimelineDayInfo{};
        auto& cell = dynamic_cast<Panel&>(*cells[i]);
        cell.SetProperty("weekday", isFilled ? Format("{0}", info.day).left(2) : QString());
        cell.SetProperty("today", info.isToday);
        cell.SetProperty("done", info.entryType != accounts::StreakEntryType::None);
        cell.SetProperty("reward", info.rewardLoci);
    }
}
}

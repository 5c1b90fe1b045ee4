#pragma once
#include "engine_layer/view.h"
#include "learning/streaks/streak_timeline_day_info.h"

namespace learning {

// The week strip. In a template: StreakTimeline { name: "timeline" }
class StreakTimelineComponent final : public TorvikView {
public:
    void SetInfo(const std::vector<StreakTimelineDayInfo>& infos); // cells beyond the list are cleared

private:
    Widget<Panel> days{this, "days"};
};
}

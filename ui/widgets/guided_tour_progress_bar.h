#pragma once
#include "ui/widgets/widget_view.h"

namespace ui {

enum class GuidedTourProgressBarState { Ongoing = 0, Complete = 1 };

// A dot for each step, and beside them the minutes that are left or a mark that all is done.
class GuidedTourProgressBar final : public WidgetView<Panel> {
public:
    void Init(int dotCount);
    void SetCurrentStep(int step); // counted from 1; one that has no dot is ignored
    void SetTime(int minutes);     // below 1: not shown
    void SetState(GuidedTourProgressBarState state);

private:
    void ShowTime(bool shown);
    int dots = 0, minutes = 0;
};
}

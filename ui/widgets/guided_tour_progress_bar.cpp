/*
 * Passes a tour's dots, step and remaining minutes on to the item as properties; the minutes are
 * also kept here, so that SetState can hide and show them.
 */
#include "ui/widgets/guided_tour_progress_bar.h"
#include "engine/format.h"

namespace ui {

void GuidedTourProgressBar::Init(int dotCount) {
    dots = std::max(0, dotCount);
    Item().SetProperty("count", dots);
}

void GuidedTourProgressBar::SetCurrentStep(int step) {
    // Steps count from 1, the item's dots from 0. With four dots, step 2 becomes 1, while 0 and 5
    // change nothing.
    if (step < 1 || step > dots) return;
    Item().SetProperty("current", step - 1);
    Item().SetProperty("currentComplete", false);
}

void GuidedTourProgressBar::SetTime(int to) {
    minutes = to;
    ShowTime(minutes > 0);
}

void GuidedTourProgressBar::SetState(GuidedTourProgressBarState state) {
    const bool isComplete = state == GuidedTourProgressBarState::Complete;
    ShowTime(!isComplete && minutes > 0);
    Item().SetProperty("complete", isComplete);
    Item().SetProperty("currentComplete", isComplete);
}

void GuidedTourProgressBar::ShowTime(bool shown) {
    Item().SetProperty("time", shown ? Format("~ {0} {1}", minutes, minutes > 1 ? "mins" : "min") : QString());
}
}

/*
 * Shows a module's progress as a bar with a stop at each lesson that gives loci. Setup has to come
 * first: it collects the stops and sets the fill from which Animate moves on. On arrival the
 * award's stop is checked and onAnimationComplete is called. Dispose stops a running animation,
 * and Animate does nothing from then on until the next Setup.
 */
#include "learning/curriculum/module_progress_component.h"
#include <cmath>
#include "learning/curriculum/view/loci_progress_bar_component.h"
#include "ui/reuse_children.h"

namespace learning {

void ModuleProgressComponent::Setup(const std::vector<records::Lesson>& lessons, const std::function<bool(int)>& wasEverComplete,
                                    int startIndex, const records::Lesson* awardLesson) {
    animationTween.Kill();
    stops.clear();
    totalStopsCount = 0;
    for (const auto& lesson : lessons) {
        ++totalStopsCount;
        // The award's stop starts unchecked even when its lesson is complete, so that the check
        // can appear on arrival.
        const bool isAward = awardLesson && awardLesson->Id == lesson.Id;
        // Positions count the lessons without loci too: bonuses of 5, 0, 3 and 5 give stops at 1,
        // 3 and 4.
        if (lesson.LociBonus > 0) stops.push_back({totalStopsCount, lesson.LociBonus, !isAward && wasEverComplete(lesson.Id), isAward});
    }
    DrawStops();
    Fill(ShareOf(startIndex), startIndex);
    isSet = true;
}

void ModuleProgressComponent::SetExtraElementsEnabled(bool on) {
    if (on == pointsContainer->IsActiveSelf()) return;
    // Must come before DrawStops, which skips a hidden container and so has drawing to catch up on
    // here.
    pointsContainer->SetActive(on);
    DrawStops();
}

void ModuleProgressComponent::Animate(int endCount) {
    if (!isSet) return;
    animationTween.Kill();
    // Starts from the share last filled, so an interrupted animation goes on from where the bar
    // stands.
    animationTween = Tween::Run(Node(), AnimationDuration,
                                [this, from = filled, endCount](double f) { Fill(std::lerp(from, ShareOf(endCount), f), endCount); });
    animationTween.Ease(AnimationEase).OnComplete([this] { FinishAnimation(); });
}

void ModuleProgressComponent::Dispose() {
    animationTween.Kill();
    isSet = false;
}

void ModuleProgressComponent::DrawStops() {
    if (!pointsContainer->IsActiveSelf()) return;
    const auto views = ui::reuseChildren<LociProgressBarComponent>(*pointsContainer, "LociProgressBarComponent", stops.size());
    for (std::size_t i = 0; i < stops.size(); ++i)
        views[i]->Show(ShareOf(stops[i].position), ShareOf(1), stops[i].loci, stops[i].isChecked);
}

// On its last stretch the bar runs half a stop ahead, so that it ends behind the stop it has reached.
void ModuleProgressComponent::Fill(double share, int towardsCount) {
    filled = share;
    // An empty bar has no stop to pass, and a full one has no room beyond it.
    const bool endsAtAStop = towardsCount > 0 && towardsCount < totalStopsCount;
    const double extraIndent = endsAtAStop ? slider->Property("extraIndent").toDouble() : 0;
    // With an indent of 0.1 and a target of 0.75, a share of 0.65 adds nothing, 0.7 adds 0.05 and
    // 0.75 adds the full 0.1.
    slider->SetValue(share + std::clamp(extraIndent + share - ShareOf(towardsCount), 0., extraIndent));
}

void ModuleProgressComponent::FinishAnimation() {
    for (auto& stop : stops) stop.isChecked |= stop.isAward;
    DrawStops();
    onAnimationComplete();
}
}

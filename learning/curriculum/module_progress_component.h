#pragma once
#include <functional>
#include "engine_layer/view.h"
#include "records/lessons/curriculum.h"

namespace learning {

// A module's progress bar, with a stop for each lesson that pays loci. In a template: ModuleProgressComponent { name: "…" }
class ModuleProgressComponent final : public TorvikView {
public:
    static constexpr double AnimationDuration = 2;
    static constexpr auto AnimationEase = QEasingCurve::OutExpo;

    // Fills it to `startIndex` lessons. The stop of the award lesson, if any, gets its checkmark at the end of Animate.
    void Setup(const std::vector<records::Lesson>& lessons, const std::function<bool(int lessonId)>& wasEverComplete, int startIndex,
               const records::Lesson* awardLesson = nullptr);
    // The stops with their loci and checkmarks. They are not made until they are first shown.
    void SetExtraElementsEnabled(bool on);
    void Animate(int endCount); // only once it is set up
    void Dispose();             // stops it without onAnimationComplete

    Signal<> onAnimationComplete;

private:
    struct Stop {
        int position; // of its lesson, from 1
        int loci;
        bool isChecked;
        bool isAward;
    };
    void DrawStops();
    void Fill(double share, int towardsCount);
    void FinishAnimation();
    double ShareOf(int count) const { return totalStopsCount > 0 ? double(count) / totalStopsCount : 0; }

    Widget<Progress> slider{this, "slider"};
    Widget<Panel> pointsContainer{this, "pointsContainer"};
    std::vector<Stop> stops;
    int totalStopsCount = 0;
    double filled = 0; // without the half stop
    bool isSet = false;
    Tween animationTween;
};
}

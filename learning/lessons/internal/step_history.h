#pragma once
#include <map>
#include <memory>
#include "records/lessons/lesson_step_runtime.h"

namespace learning {

// The steps that one run has received, and which of them the user sees. A resumed run does not begin at index 0.
class StepHistory {
public:
    using Runtime = std::shared_ptr<records::LessonStepRuntime>;

    void Add(const records::LessonStep& step) {
        newest = std::make_shared<records::LessonStepRuntime>(step);
        steps[step.Index] = newest;
    }

    // Null before the first.
    Runtime Newest() const { return newest; }
    Runtime Visible() const { return steps.contains(visibleIndex) ? steps.at(visibleIndex) : nullptr; }
    int VisibleIndex() const { return visibleIndex; }
    bool HasEarlier() const { return steps.contains(visibleIndex - 1); }
    bool IsLookingBack() const { return newest && visibleIndex < newest->Step.Index; }

    void ToNewest() { visibleIndex = newest->Step.Index; }
    void Back() { --visibleIndex; }
    void Forward() { ++visibleIndex; }

private:
    std::map<int, Runtime> steps;
    Runtime newest;
    int visibleIndex = -1;
};
}

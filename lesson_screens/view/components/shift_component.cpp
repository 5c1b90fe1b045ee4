/*
 * Covers content and uncovers it according to how long the cover has been up: a brief one
 * vanishes, a longer one slides off by its own width or height. Show and Hide share the start time
 * and the tween.
 */
#include "lesson_screens/view/components/shift_component.h"
#include "engine/scene/stage.h"

namespace lesson_screens {

void ShiftComponent::Show() {
    if (std::exchange(isShown, true)) return;
    shift.Kill();
    shownAt = Stage::Now().Time();
    // An earlier slide has left it displaced.
    content->SetOffset({});
    content->SetActive(true);
}

void ShiftComponent::Hide() {
    isShown = false;
    constexpr double spinnerDelay = 0.3;
    // A cover that was up for 0.2 seconds just disappears; from 0.3 seconds on it slides.
    if (Stage::Now().Time() - shownAt < spinnerDelay) return content->SetActive(false);
    ShiftContent([this] { content->SetActive(false); });
}

void ShiftComponent::ShiftContent(Tween::Action onComplete) {
    shift.Kill();
    shift = content->MoveOffset(AwayOffset(), shiftDuration).Ease(ease).OnComplete(std::move(onComplete));
}

QPointF ShiftComponent::AwayOffset() const {
    const auto size = content->Size();
    switch (direction) {
        case ShiftDirection::Up:
            return {0, -size.height()};
        case ShiftDirection::Down:
            return {0, size.height()};
        case ShiftDirection::Right:
            return {size.width(), 0};
        case ShiftDirection::Left:
            return {-size.width(), 0};
    }
    throw std::out_of_range("direction");
}
}

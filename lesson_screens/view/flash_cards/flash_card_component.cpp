/*
 * Shows a card that can be tapped, flipped and swiped off. Its look is kept in properties of the
 * item: SetState turns flags into visible parts, and Flip calls it midway through its animation.
 * Taps are told from drags by one flag shared by three touch handlers.
 */
#include "lesson_screens/view/flash_cards/flash_card_component.h"
#include "engine/device/device.h"
#include "records/enum_names.h"

namespace lesson_screens {

void FlashCardComponent::PostConstruct() {
    BindTorvikEvent(Item().OnPointerDown, [this](const TouchArea::Touch&) { clickAttempt = true; });
    // A click that follows a drag must not count as a tap, so the drag cancels the attempt made on
    // touching down.
    BindTorvikEvent(Item().OnBeginDrag, [this](const TouchArea::Touch&) { clickAttempt = false; });
    BindTorvikEvent(Item().OnPointerClick, [this](const TouchArea::Touch&) {
        if (clickAttempt) OnClick();
    });
}

void FlashCardComponent::SetData(const FlashCardData& data) {
    Item().SetProperty("question", data.Question);
    Item().SetProperty("answer", data.Answer);
}

void FlashCardComponent::SetInitialState() {
    SetInteractable(false);
    SetState(FlashCardState::Empty);
}

void FlashCardComponent::SetState(FlashCardState state) {
    using enum FlashCardState;
    // Flags may be combined, and a part whose flag is absent is hidden, so a state describes the
    // whole card.
    Item().SetProperty("showsQuestion", records::hasFlag(state, Question));
    Item().SetProperty("showsQuestionHint", records::hasFlag(state, QuestionHint));
    Item().SetProperty("showsAnswer", records::hasFlag(state, Answer));
    Item().SetProperty("showsAnswerHint", records::hasFlag(state, AnswerHint));
    Item().SetProperty("showsOutline", records::hasFlag(state, Outline));
}

void FlashCardComponent::Flip(FlashCardState newState, const Tween::Action& onComplete) {
    constexpr double half = AnimationDuration / 2;
    Tween::Sequence(Item())
        .Append(Tween::Run(Item(), half, [this](double f) { Item().SetProperty("breadth", 1 - f); }).Ease(QEasingCurve::InCirc))
        .AppendCallback([this, newState] { SetState(newState); })
        .Append(Tween::Run(Item(), half, [this](double f) { Item().SetProperty("breadth", f); }).Ease(QEasingCurve::OutCirc))
        .OnComplete(onComplete);
}

void FlashCardComponent::Swipe(SwipeDirection direction, const Tween::Action& onComplete) {
    // A full canvas width, positive to the right: on a canvas 400 wide, a left swipe moves the
    // card by -400.
    const double screenShift = Device::Now().Profile().CanvasSize().width() * (direction == SwipeDirection::Right ? 1 : -1);
    // Counted from where the card is now, so a card already dragged aside goes on from there. It
    // stays displaced afterwards.
    Item().MoveOffset(Item().Offset() + QPointF(screenShift, 0), AnimationDuration).Ease(QEasingCurve::InBack).OnComplete(onComplete);
}
}

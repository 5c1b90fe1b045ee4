/*
 * Describes one flash card and the widget that shows it. The owner fills the widget with data,
 * chooses what is visible by combining state flags, and learns through a callback when a turn or a
 * swipe is over.
 */
#pragma once
#include "ui/widgets/widget_view.h"

namespace lesson_screens {

struct FlashCardData {
    QString Question, Answer;
    int Id = 0;
};

enum class FlashCardState { Empty = 0, Question = 1, QuestionHint = 2, Answer = 4, AnswerHint = 8, Outline = 16 };
// Question | QuestionHint gives 1 | 2 = 3, a valid value although no enumerator bears it; each
// flag has a bit of its own, so none hides another.
constexpr FlashCardState operator|(FlashCardState a, FlashCardState b) { return FlashCardState(int(a) | int(b)); }

enum class SwipeDirection { Left, Right };

class FlashCardComponent final : public ui::WidgetView<TouchArea> {
public:
    Signal<> OnClick; // not after a drag

    void SetData(const FlashCardData& data);
    void SetInitialState(); // blank, and deaf to touches
    void SetInteractable(bool on) { Item().SetInteractable(on); }
    void SetState(FlashCardState state);
    void Flip(FlashCardState newState, const Tween::Action& onComplete);
    void Swipe(SwipeDirection direction, const Tween::Action& onComplete);

private:
    static constexpr double AnimationDuration = 0.4;

    void PostConstruct() override;
    bool clickAttempt = false;
};
}

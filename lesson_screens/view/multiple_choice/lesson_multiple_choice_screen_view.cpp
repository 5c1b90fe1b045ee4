/*
 * Judges the user's choice and shows the verdict on the options. The selection lives in the items
 * alone, so each method walks through them and no copy can go stale. Marks can be set and taken
 * away again without touching what is selected.
 */
#include "lesson_screens/view/multiple_choice/lesson_multiple_choice_screen_view.h"
#include <QJsonArray>

namespace lesson_screens {

bool LessonMultipleChoiceScreenView::HasChoice() const {
    return std::ranges::any_of(systemComponent->Items(), &MultipleChoiceItemComponent::IsOn);
}

JudgedAnswer LessonMultipleChoiceScreenView::GetAnswer() const {
    QJsonArray ids;
    // The selection must match exactly. If A and B are correct, A alone is wrong, and so are A, B
    // and C together.
    bool isCorrect = true;
    for (const auto* item : systemComponent->Items()) {
        if (item->IsOn()) ids.append(item->ID);
        if (item->IsOn() != item->CorrectAnswer) isCorrect = false;
    }
    return {ids, isCorrect};
}

// Without the flag, unselected items keep their state, so correct options that were missed aren't
// given away.
void LessonMultipleChoiceScreenView::ValidateAnswers(bool showUnansweredCorrectAnswers) {
    using enum MultipleChoiceItemVisualState;
    for (auto* item : systemComponent->Items()) {
        if (item->IsOn())
            item->SetState(item->CorrectAnswer ? CorrectSelected : WrongSelected);
        else if (showUnansweredCorrectAnswers)
            item->SetState(item->CorrectAnswer ? Correct : Default);
    }
}

void LessonMultipleChoiceScreenView::HideValidation() {
    using enum MultipleChoiceItemVisualState;
    // Resets unselected items too, since they may carry the mark of a missed correct option.
    for (auto* item : systemComponent->Items()) item->SetState(item->IsOn() ? Selected : Default);
}

void LessonMultipleChoiceScreenView::BlockInput(bool block) {
    // The flag is inverted: blocking input means that the items no longer catch raycasts.
    for (auto* item : systemComponent->Items()) item->SetBlockRaycasts(!block);
}
}

/*
 * Declares the views for steps with a list of options. Texts and pictures go into the same
 * component, so choosing, judging and marking are written once. The picture view adds nothing but
 * its own way to fill the list.
 */
#pragma once
#include "lesson_screens/view/multiple_choice/multiple_choice_system_component.h"
#include "lesson_screens/view/shell/lesson_step_screen_view.h"

namespace lesson_screens {

// Not final, because the picture view and the categorise view build on it.
class LessonMultipleChoiceScreenView : public LessonStepScreenView {
public:
    inline static constexpr Event<bool> OnChoiceChanged{type<LessonMultipleChoiceScreenView>, "OnChoiceChanged"};

    void SetMultipleChoiceTextsItems(const std::vector<ChoiceOption>& options, MultipleChoiceSystemMode mode) {
        systemComponent->SetItemsMultipleChoice(options, mode);
    }

    bool HasChoice() const;
    JudgedAnswer GetAnswer() const override; // the ids of the chosen options
    void ValidateAnswers(bool showUnansweredCorrectAnswers) override;
    void HideValidation() override;
    void BlockInput(bool block) override;

protected:
    // Protected, so that the picture view can fill it directly.
    Widget<MultipleChoiceSystemComponent> systemComponent{this, "options"};

private:
    // Passes an item's change on as this view's event, which is the one that the step's mediator
    // listens to.
    void OnViewEnable() override { BindTorvikEvent(systemComponent->onItemChangedValue, OnChoiceChanged); }
};

class LessonMultipleChoiceImagesScreenView final : public LessonMultipleChoiceScreenView {
public:
    void SetImageItems(const std::vector<ChoiceOption>& options, MultipleChoiceSystemMode mode) {
        systemComponent->SetItemsImage(options, mode);
    }
};
}

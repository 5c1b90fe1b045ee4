/*
 * Holds what the steps with a choice among options have in common. AskFor shows the question with
 * a disabled check button, and each change of the choice decides anew whether the button may be
 * pressed. The concrete mediators add the options and the verdict texts. The view type must offer
 * OnChoiceChanged and HasChoice.
 */
#pragma once
#include "lesson_screens/view/multiple_choice/lesson_multiple_choice_screen_view.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/reading_and_choices.h"

namespace lesson_screens {

// A step whose answer can be checked as soon as something is chosen.
template <class V, class Data> class ChoiceStepMediator : public LessonStepScreenMediator<V, Data> {
protected:
    static MultipleChoiceSystemMode ModeOf(bool isMultiple) {
        return isMultiple ? MultipleChoiceSystemMode::Multiple : MultipleChoiceSystemMode::Single;
    }

    void AskFor(const QString& question, const QString& instruction) {
        // The this-> is required: View comes from a base class that depends on the template's
        // parameters, where a bare name isn't looked up.
        this->View->SetHeader(question, instruction);
        this->View->SetMainButtonKind(LessonButtonKind::Check);
        // Nothing has been chosen yet, so there is nothing to check.
        this->View->SetMainButtonEnabled(false);
    }

private:
    bool HasCorrectStatement() const override { return true; }
    void OnEnabled() override { this->EventMap->Map(*this->View, V::OnChoiceChanged, this, &ChoiceStepMediator::OnChoiceChanged); }
    // The bool is ignored: with several selections allowed, one option going off says nothing
    // about the others, so the view is asked about all of them. Once answered, the button stays
    // enabled whatever is chosen.
    void OnChoiceChanged(bool) { this->View->SetMainButtonEnabled(this->IsAnswered() || this->View->HasChoice()); }
};

class LessonMultipleChoiceScreenMediator final
    : public ChoiceStepMediator<LessonMultipleChoiceScreenView, records::LessonStepDataMultipleChoice> {
    void OnAwake() override;
    QString GetCorrectStatementText(bool correct) const override;
};

class LessonMultipleChoiceImagesScreenMediator final
    : public ChoiceStepMediator<LessonMultipleChoiceImagesScreenView, records::LessonStepDataMultipleChoiceImages> {
    void OnAwake() override;
    void OnPicturesLoaded();
    QString GetCorrectStatementText(bool correct) const override;
};
}

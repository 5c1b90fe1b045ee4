/*
 * Declares a step that is answered with one typed text, in an open or a masked field. Both fields
 * are in the view, but reading, marking and blocking go through CurrentInput, which picks one by
 * the stored content; SetContent therefore has to come before them.
 */
#pragma once
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "lesson_screens/view/simple_input/simple_input_with_validation_component.h"
#include "records/steps/reading_and_choices.h"
#include "ui/widgets/remote_picture.h"

namespace lesson_screens {

class LessonSimpleInputScreenView final : public LessonStepScreenView {
public:
    inline static constexpr Event<QString> OnInputEndEdit{type<LessonSimpleInputScreenView>, "OnInputEndEdit"};

    void SetContent(const records::LessonStepDataSimpleInput& step);
    bool InputIsValid() const { return CurrentInput().IsFilled(); }

    JudgedAnswer GetAnswer() const override; // the typed text, or -1 for none
    // The flag makes no difference here. A blank field is marked as wrong, since GetAnswer returns
    // false for it.
    void ValidateAnswers(bool) override { CurrentInput().Validate(GetAnswer().isCorrect); }
    void HideValidation() override { CurrentInput().HideValidation(); }
    void BlockInput(bool block) override { CurrentInput().BlockInput(block); }

private:
    void OnViewEnable() override;
    std::vector<InputField*> AnswerFields() const override { return AllFields(); }
    // Must match what the mediator does at the end of an edit: after a first "a" the button is
    // still off, but already looks usable.
    bool MainButtonEnabledAfterEdit() const override { return InputIsValid(); }
    SimpleInputWithValidationComponent& CurrentInput() const;

    Widget<ui::RemotePicture> image{this, "image"};
    Widget<SimpleInputWithValidationComponent> inputField{this, "answer"};
    Widget<SimpleInputWithValidationComponent> inputPasswordField{this, "maskedAnswer"};
    records::LessonStepDataSimpleInput content;
};

class LessonSimpleInputScreenMediator final
    : public LessonStepScreenMediator<LessonSimpleInputScreenView, records::LessonStepDataSimpleInput> {
    bool HasCorrectStatement() const override { return true; }
    void OnAwake() override;
    void OnEnabled() override;
    void OnPicturesLoaded();
    QString GetCorrectStatementText(bool correct) const override;
};
}

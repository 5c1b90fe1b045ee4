#pragma once
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/reading_and_choices.h"

namespace lesson_screens {

class LessonTextInstructionScreenView final : public LessonStepScreenView {
public:
    void SetContent(const QString& title, const QString& text) {
        SetHeader(title);
        textText->SetText(text);
    }

private:
    Widget<Label> textText{this, "text"};
};

class LessonTextInstructionScreenMediator final
    : public LessonStepScreenMediator<LessonTextInstructionScreenView, records::LessonStepDataTextInstruction> {
    bool HasCorrectStatement() const override { return false; }

    void OnAwake() override {
        View->SetContent(StepData.messageTitle, StepData.messageText);
        Finished();
    }
};
}

/*
 * Declares the screens on which pictures or texts are matched to labels. One view serves both
 * kinds, and each kind has a mediator that reads its own step record and fills the view with
 * pairs. The view leaves dragging to the system component and answers the lesson's calls for
 * judging, marking and locking by going through its places.
 */
#pragma once
#include "lesson_screens/view/pairs/drag_and_drop_system_component.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/ordering_and_numbers.h"
#include "services/config/config_controller.h"

namespace lesson_screens {

class LessonDragAndDropScreenView : public LessonStepScreenView {
public:
    Routine SetContent(std::vector<DragAndDropPair> pairs, QString instruction, double holdTime);

    // An item still in the hand is put back, so that no drag outlasts the gesture.
    void FinishGesture() override { systemComponent->LetGo(); }
    JudgedAnswer GetAnswer() const override; // for each place, the option that lies there, or -1
    void ValidateAnswers(bool) override;
    void HideValidation() override;
    void HideWrongAnswersValidation() override;
    void LockCorrectAnswers() override;
    // The flag is inverted, because SetBlockInput expects whether touches are received.
    void BlockInput(bool block) override { systemComponent->SetBlockInput(!block); }

private:
    void OnViewEnable() override;
    void ShowItemsLeft();
    Widget<DragAndDropSystemComponent> systemComponent{this, "pairs"};
};

// Adds nothing to its base, but gives the text mediator a view type of its own.
class LessonDragAndDropTextScreenView final : public LessonDragAndDropScreenView {};

class LessonDragAndDropScreenMediator final
    : public LessonStepScreenMediator<LessonDragAndDropScreenView, records::LessonStepDataDragToMatch> {
    bool HasCorrectStatement() const override { return true; }
    void OnAwake() override;
    // Second half of OnAwake: the pairs are built only when the pictures have been loaded.
    void OnPicturesLoaded();
    QString GetCorrectStatementText(bool correct) const override {
        return correct ? StepData.dragToMatchImageAnswerText : StepData.dragToMatchImageWrongAnswerText;
    }
    Inject<services::IConfigController> ConfigController{this};
};

class LessonDragAndDropTextScreenMediator final
    : public LessonStepScreenMediator<LessonDragAndDropTextScreenView, records::LessonStepDataDragToMatchText> {
    bool HasCorrectStatement() const override { return true; }
    void OnAwake() override;
    QString GetCorrectStatementText(bool correct) const override {
        return correct ? StepData.dragToMatchTextAnswerText : StepData.dragToMatchTextWrongAnswerText;
    }
    Inject<services::IConfigController> ConfigController{this};
};
}

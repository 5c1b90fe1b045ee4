/*
 * Shows a page with a title, a text and a picture, and asks nothing of the user. The mediator
 * chooses the picture, hands everything to the view and reports the step finished right away, all
 * within OnAwake.
 */
#pragma once
#include "learning/curriculum/modules_controller.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/reading_and_choices.h"
#include "ui/widgets/remote_picture.h"

namespace lesson_screens {

class LessonTextInstructionScreenView final : public LessonStepScreenView {
public:
    void SetContent(const QString& title, const QString& text, const QString& pictureUrl) {
        SetHeader(title);
        textText->SetText(text);
        picture->Show(pictureUrl);
    }

private:
    Widget<Label> textText{this, "text"};
    Widget<ui::RemotePicture> picture{this, "picture"};
};

class LessonTextInstructionScreenMediator final
    : public LessonStepScreenMediator<LessonTextInstructionScreenView, records::LessonStepDataTextInstruction> {
    /* Nothing is judged here, so there is no verdict to put into words. */
    bool HasCorrectStatement() const override { return false; }

    void OnAwake() override {
        /* May be null, which is why it is tested below before its picture is read. */
        const auto* module = ModulesController->TryGetModuleByLesson(*LessonController->CurrentLesson());
        /* The step's own picture comes first, then the module's; with neither, the view gets an
           empty url. */
        const bool hasOwnPicture = !StepData.messageImageUrl.isEmpty();
        View->SetContent(StepData.messageTitle, StepData.messageText,
                         hasOwnPicture ? StepData.messageImageUrl
                         : module      ? module->imageUrl
                                       : QString());
        Finished();
    }

    Inject<learning::IModulesController> ModulesController{this};
};
}

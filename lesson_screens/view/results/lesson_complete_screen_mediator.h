/*
 * Declares the mediator between the lesson's result data and the screen that presents it.
 * UpdateView derives the next lesson and the kind of ending, and the handlers for buttons, Back
 * and animations rely on those stored results, so it has to run before them.
 */
#pragma once
#include "engine_layer/logger.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/lesson_complete_screen_data.h"
#include "learning/lessons/lesson_controller.h"
#include "learning/tutorials/tutorials_controller.h"
#include "lesson_screens/view/results/lesson_complete_screen_view.h"
#include "palace/transfer/transfer_controller.h"
#include "services/config/config_controller.h"
#include "ui/screens/screen_mediator.h"

namespace lesson_screens {

class LessonCompleteScreenMediator final : public ui::ScreenMediator<LessonCompleteScreenView> {
    void OnViewEnable() override;
    void OnBack() override;
    void UpdateView();
    void OnScreenShown(const ui::ScreenBase* screen);
    void OnProgressBarAnimationFinished();
    void OnNextLesson();
    void OnContinue();
    void OnGoToMenu();
    const ui::Screen<>& MenuScreen() const;

    Inject<learning::LessonCompleteScreenData> Data{this};
    Inject<learning::ILessonController> LessonController{this};
    Inject<learning::IModulesController> ModulesController{this};
    Inject<learning::ITutorialsController> TutorialsController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<palace::ITransferController> TransferController{this};
    Logger Log{this, LogLevel::Warning};
    /* Null when the module has no further lesson. It points at a record that this class does not
       own. */
    const records::Lesson* nextLesson = nullptr;
    LessonCompleteScreenType screenType{};
    /* Decides on the star animation, the Loci award and the tutorial. */
    bool firstTimeInLesson = false;
};
}

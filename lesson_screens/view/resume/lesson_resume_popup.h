/*
 * Declares the popup for a half-done lesson and the mediator behind it. Resume, restart and close
 * end in the same Choose method, which closes the popup, schedules what follows and reports the
 * result once. The lesson is looked up by its ids each time it is needed, not kept as a pointer.
 */
#pragma once
#include "engine_layer/async_resolver.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "learning/lessons/lesson_resume_popup_data.h"
#include "ui/popups/popup_mediator.h"

namespace lesson_screens {

// Offers to go on with a lesson that was left half done, or to start it again.
class LessonResumePopupView final : public ui::PopupView {
public:
    inline static constexpr Event<> OnResume{type<LessonResumePopupView>, "OnResume"};
    inline static constexpr Event<> OnRestart{type<LessonResumePopupView>, "OnRestart"};

    // stepIndex may exceed stepsCount and is then shown as the last step.
    void SetValues(const records::Lesson& lesson, int stepIndex, int stepsCount, bool isTestModule);

private:
    void OnViewEnable() override;
    void OnViewDisable() override { UnbindAllTorvikEvents(); }

    Widget<Button> resumeButton{this, "resumeButton"}, restartButton{this, "restartButton"}, closeButton{this, "closeButton"};
    Widget<Label> popupText{this, "popupText"}, stepText{this, "stepText"}, numberText{this, "numberText"}, titleText{this, "titleText"};
    Widget<Progress> progressSlider{this, "progressSlider"};
    Widget<Panel> numberObject{this, "numberObject"};
};

class LessonResumePopupMediator final : public ui::PopupMediator<LessonResumePopupView> {
    void OnViewEnable() override;
    // Closing counts as a cancel. After a choice has been made it does nothing more.
    void OnClose() override { Choose(learning::LessonResumeResult::Cancel); }
    void FollowOtherDevices();
    void ShowLesson();
    void Choose(learning::LessonResumeResult result);
    // Runs after the popup was told to close, so it takes the lesson from the controller afresh,
    // as Restart does.
    void Resume() { LessonController->Resume(Lesson(), Data->LessonStartContext); }
    void Restart() { LessonController->Start(Lesson(), Data->LessonStartContext); }
    // Null when either the module or the lesson within it can't be found.
    const records::Lesson* Lesson() const;

    Inject<learning::LessonResumePopupData> Data{this};
    Inject<learning::IModulesController> ModulesController{this};
    Inject<learning::ILessonController> LessonController{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    // Nothing sets this back, so a mediator serves for one choice.
    bool isChosen = false;
};
}

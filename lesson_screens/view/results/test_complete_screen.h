/*
 * Declares the result screen of a test and its mediator. The view has one button and one event.
 * The mediator picks the button's label when the screen opens and its destination when it is
 * pressed, by separate checks, so a change to one doesn't carry over to the other.
 */
#pragma once
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "learning/lessons/test_complete_screen_data.h"
#include "ui/screens/screen_mediator.h"
#include "ui/widgets/lesson_button_component.h"
#include "ui/widgets/radial_progress_bar_component.h"

namespace lesson_screens {

class TestCompleteScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnMainButton{type<TestCompleteScreenView>, "OnMainButton"};

    /* Clamps the score for the bar and the message, so an attempt with a maximum of 0 can be shown
       too. */
    void Configure(const QString& title, const records::LessonAttempt& attempt, ui::LessonButtonKind buttonKind);

private:
    void OnViewEnable() override;
    /* Drops the button binding, which OnViewEnable makes again the next time. */
    void OnViewDisable() override { UnbindAllTorvikEvents(); }

    Widget<Label> textTitle{this, "title"};
    Widget<Label> textMessageTitle{this, "message"};
    Widget<Label> textScoreGained{this, "score"};
    Widget<Label> textScoreMax{this, "scoreMax"};
    Widget<Label> textTimeTaken{this, "time"};
    Widget<Label> textTimeMeasure{this, "timeMeasure"};
    Widget<ui::RadialProgressBarComponent> percentageBar{this, "percentage"};
    Widget<ui::LessonButtonComponent> mainButton{this, "next"};
};

class TestCompleteScreenMediator final : public ui::ScreenMediator<TestCompleteScreenView> {
    void OnViewEnable() override;
    void OnMainButton();

    /* Its attempt is dereferenced without a check when the view is enabled, so whoever opens the
       screen must supply one. */
    Inject<learning::TestCompleteScreenData> Data{this};
    Inject<learning::IModulesController> ModulesController{this};
    Inject<learning::ILessonController> LessonController{this};
};
}

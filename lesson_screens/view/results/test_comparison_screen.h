/*
 * Declares the screen that sets a later test attempt against the first one, together with its
 * mediator. The view gets two finished records and works out the texts, gauges and sound itself,
 * while the mediator finds the attempts and handles the way out.
 */
#pragma once
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "lesson_screens/test_comparison_screen_data.h"
#include "ui/screens/screen_mediator.h"
#include "ui/widgets/lesson_button_component.h"
#include "ui/widgets/radial_progress_bar_component.h"

namespace lesson_screens {

class TestComparisonScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnContinue{type<TestComparisonScreenView>, "OnContinue"};

    /* Both parameters have the same type, so swapping them compiles and turns gains into losses. */
    void Configure(const records::LessonAttempt& previous, const records::LessonAttempt& current);

private:
    void OnViewEnable() override;
    void OnViewDisable() override { UnbindAllTorvikEvents(); }

    Widget<Label> textResultCurrent{this, "current"};
    Widget<Label> textResultPrevious{this, "previous"};
    Widget<Label> textRecall{this, "recall"};
    Widget<Label> textRecallComment{this, "recallComment"};
    Widget<Label> textEffectiveRecall{this, "speed"};
    /* The upper gauge shows the change in recall and the lower one the change in speed, both as
       absolute values with the direction in the colour. */
    Widget<ui::RadialProgressBarComponent> progressBarTop{this, "recallGauge"};
    Widget<ui::RadialProgressBarComponent> progressBarBottom{this, "speedGauge"};
    Widget<ui::LessonButtonComponent> buttonContinue{this, "next"};
};

class TestComparisonScreenMediator final : public ui::ScreenMediator<TestComparisonScreenView> {
    void OnViewEnable() override;
    /* Serves both the button and the delayed call that is made when there is nothing to compare. */
    void OnContinue() { ScreensController->Show(ui::Screens::MicroLessons, ui::Transition::RightToLeft); }

    /* Names the later lesson. The earlier one isn't passed in but found through ModulesController. */
    Inject<TestComparisonScreenData> Data{this};
    Inject<learning::IModulesController> ModulesController{this};
    Inject<learning::ILessonController> LessonController{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Logger Log{this, LogLevel::Warning};
};
}

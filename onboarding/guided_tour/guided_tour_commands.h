/*
 * Splits the tour's start into preloading, waiting and showing. Preloading only sets off the
 * fetch, waiting holds on if pictures are still on their way, and showing runs the tutorial and
 * acts on its last button.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "learning/lessons/lesson_controller.h"
#include "learning/tutorials/tutorials_controller.h"
#include "onboarding/guided_tour/guided_tour_controller.h"
#include "services/config/config_controller.h"
#include "ui/screens/screens_controller.h"

namespace onboarding {

class GuidedTourAssetsPreloadCommand final : public Command<> {
    Inject<IGuidedTourController> GuidedTourController{this};
    void Execute() override { GuidedTourController->PreloadAssets(); }
};

// Has to run after the preload command, since it returns at once while no fetch is under way.
class GuidedTourAssetsWaitCommand final : public Command<> {
    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<IGuidedTourController> GuidedTourController{this};
    void Execute() override;
};

// Holds its binding during the tour, and breaks it when the tour's last button leads elsewhere than to the lessons.
class TutorialTryShowGuidedTourCommand final : public Command<> {
    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<IGuidedTourController> GuidedTourController{this};
    Inject<learning::ITutorialsController> TutorialsController{this};
    Inject<learning::ILessonController> LessonController{this};
    Inject<ui::IScreensController> ScreensController{this};
    void Execute() override;
    void OnTutorialFinished(const RunHandle& run);
    // False sends the caller on to the memory palaces screen, so it must mean that no lesson is
    // running.
    bool TryStartIntroLesson();
};
}

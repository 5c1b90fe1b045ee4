#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "learning/lessons/lesson_controller.h"
#include "services/config/config_controller.h"
#include "ui/popups/popup_controller.h"

// Steps of the app's start. Each breaks its chain when a lesson takes over.
namespace learning {

// A lesson that was left on a timer step goes on without a question.
class CheckTimerLessonWasInterruptedCommand final : public Command<> {
    Logger Log{this, LogLevel::Debug};
    Inject<ILessonController> LessonController{this};

    void Execute() override;
};

// Offers the lesson that was left unfinished, and forgets it when the user declines.
class CheckLessonWasInterruptedCommand final : public Command<> {
    Logger Log{this, LogLevel::Debug};
    Inject<services::IConfigController> ConfigController{this};
    Inject<ILessonController> LessonController{this};
    Inject<ui::IPopupController> PopupController{this};

    void Execute() override;
    LessonStartContext ContextOf(int moduleId) const;
};
}

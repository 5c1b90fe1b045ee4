#pragma once
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "ui/screens/screens_controller.h"

namespace ui {

// Goes on when the screen is shown, at once when it is up already, and fails when the show does. The other commands
// only put their request into the queue.
class ScreenShowCommand final : public Command<const Screen<>*, Transition> {
    Inject<IScreensController> ScreensController{this};
    Inject<IEventMap> EventMap{this};
    void Execute(const Screen<>* screen, Transition transition) override;
};

class ScreenHideCommand final : public Command<const ScreenBase*, Transition> {
    Inject<IScreensController> ScreensController{this};
    void Execute(const ScreenBase* screen, Transition transition) override {
        if (ScreensController->CheckScreenIsActive(*screen)) ScreensController->Hide(*screen, transition);
    }
};

class ScreenDestroyAllCommand final : public Command<const ScreenBase*> {
    Inject<IScreensController> ScreensController{this};
    void Execute(const ScreenBase* screen) override { ScreensController->DestroyAll(*screen); }
};

class DestroyInactiveScreensCommand final : public Command<> {
    Inject<IScreensController> ScreensController{this};
    void Execute() override { ScreensController->DestroyAllInactive(); }
};

class ScreensCleanHistoryCommand final : public Command<> {
    Inject<IScreensController> ScreensController{this};
    void Execute() override { ScreensController->ClearHistory(); }
};

class SplashScreenShowCommand final : public Command<> {
    Inject<IScreensController> ScreensController{this};
    void Execute() override {
        if (!ScreensController->CheckScreenIsActive(Screens::Splash)) ScreensController->Show(Screens::Splash, Transition::Custom);
    }
};

class ForgotPasswordCompleteShowCommand final : public Command<> {
    Inject<IScreensController> ScreensController{this};
    void Execute() override { ScreensController->Show(Screens::ForgotPasswordComplete, Transition::RightToLeft); }
};

}

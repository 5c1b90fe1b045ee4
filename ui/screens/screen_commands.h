#pragma once
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "ui/screens/screens_controller.h"

namespace ui {

// Goes on when the screen is shown; at once when it is up already.
class ScreenShowCommand final : public Command<const Screen<>*, Transition> {
    Inject<IScreensController> ScreensController{this};
    Inject<IEventMap> EventMap{this};
    void Execute(const Screen<>* screen, Transition transition) override {
        if (ScreensController->CheckScreenIsActive(*screen)) return;
        auto run = Retain();
        EventMap->Map(ScreenEvent::Shown, this, [=](const ScreenBase* shown) {
            if (shown == screen) run.Release();
        });
        EventMap->Map(ScreenEvent::ShowFailed, this, [=](const ScreenBase* failed, const std::exception_ptr& error) {
            if (failed == screen) run.Fail(error);
        });
        ScreensController->Show(*screen, transition);
    }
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

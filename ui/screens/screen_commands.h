#pragma once
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "ui/controls/controls_controller.h"
#include "ui/screens/screens_controller.h"

namespace ui {

// Releases the run when the screen is shown, and fails it when the show does. Then empties the event map.
void endWhenShown(const ScreenBase& screen, const RunHandle& run, Object& command, IEventMap& eventMap);

// The base of a command that holds its chain until a screen of its choice is shown.
template <class... Ts> class ScreenWaitingCommand : public Command<Ts...> {
protected:
    Inject<IScreensController> ScreensController{this};
    Inject<IEventMap> EventMap{this};

    void ShowAndWait(const Screen<>& screen, Transition transition) {
        endWhenShown(screen, this->Retain(), *this, *EventMap);
        ScreensController->Show(screen, transition);
    }
};

// Goes on at once when the screen is up already. The commands below only put their request into the queue.
class ScreenShowCommand final : public ScreenWaitingCommand<const Screen<>*, Transition> {
    void Execute(const Screen<>* screen, Transition transition) override;
};

// Makes a screen or a panel of the HUD that will soon be shown, while there is nothing else to do.
class ControlPrepareCommand final : public Command<const UIControl*> {
    Inject<UIControlsController> Controls{this};
    void Execute(const UIControl* control) override { Controls->GetInstance(*control); }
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

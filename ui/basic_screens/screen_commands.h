/*
 * Wraps the screens service in commands, so that a flow can show and hide screens as its steps.
 * Each command injects IScreensController and passes its screen on; the screen must not be null,
 * as each dereferences it. The Try versions first ask whether the screen is active.
 */
#pragma once
#include "framework/commands/command.h"
#include "ui/basic_screens/screens_controller.h"

namespace ui::basic {

// Without an argument for a Screen<>; with one for a Screen<Data>, and then the data are the second parameter.
template <class... Data> class ScreenShowCommand final : public Command<const Screen<Data...>*, Data...> {
    Inject<IScreensController> ScreensController{this};
    void Execute(const Screen<Data...>* screen, Arg<Data>... data) override { ScreensController->Show(*screen, data...); }
};

// An active screen is left as it is, even when it is covered or in the background: it is neither
// raised nor given the new data.
template <class... Data> class ScreenTryShowCommand final : public Command<const Screen<Data...>*, Data...> {
    Inject<IScreensController> ScreensController{this};
    void Execute(const Screen<Data...>* screen, Arg<Data>... data) override {
        if (!ScreensController->CheckScreenIsActive(*screen)) ScreensController->Show(*screen, data...);
    }
};

// The screen that was current stays open beneath this one.
class ScreenShowOnTopCommand final : public Command<const Screen<>*> {
    Inject<IScreensController> ScreensController{this};
    void Execute(const Screen<>* screen) override { ScreensController->Show(*screen, ScreenBehavior::OpenOnTop); }
};

class ScreenHideCommand final : public Command<const ScreenBase*> {
    Inject<IScreensController> ScreensController{this};
    void Execute(const ScreenBase* screen) override { ScreensController->Hide(*screen); }
};

// Hiding a screen that is not open makes the service log an error, so this one asks first.
class ScreenTryHideCommand final : public Command<const ScreenBase*> {
    Inject<IScreensController> ScreensController{this};
    void Execute(const ScreenBase* screen) override {
        if (ScreensController->CheckScreenIsActive(*screen)) ScreensController->Hide(*screen);
    }
};
}

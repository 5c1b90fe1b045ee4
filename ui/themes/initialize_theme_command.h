/*
 * Initialises the theme controller unless that is done already, so running the command again
 * changes nothing and logs no warning.
 */
#pragma once
#include "framework/commands/command.h"
#include "ui/themes/theme_controller.h"

namespace ui {

class InitializeThemeCommand final : public Command<> {
    Inject<IThemeController> ThemeController{this};
    void Execute() override {
        if (!ThemeController->Initialized()) ThemeController->Initialize();
    }
};
}

/*
 * Runs the consent controller's initialisation as a command that stays open until the controller
 * reports Initialized, or ends at once when that has already happened.
 */
#pragma once
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "services/app_transparency/app_transparency_controller.h"

namespace services {

class AppTransparencyInitializeCommand final : public Command<AppTransparencySettings> {
    Inject<IAppTransparencyController> AppTransparencyController{this};
    Inject<IEventMap> EventMap{this};

    void Execute(AppTransparencySettings settings) override {
        if (AppTransparencyController->Initialized()) return;
        /* Mapped before the call below, since Initialize may dispatch Initialized before it
           returns. */
        EventMap->MapOnce(AppTransparencyEvent::Initialized, this, [run = Retain()] { run.Release(); });
        AppTransparencyController->Initialize(settings);
    }
};
}

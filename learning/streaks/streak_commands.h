/*
 * Wraps three calls of the streak controller as commands, so that the command binder can run them
 * when an event comes. They take no arguments and keep no state, so their order in a chain is up
 * to the binding.
 */
#pragma once
#include "framework/commands/command.h"
#include "learning/streaks/streak_controller.h"

namespace learning {

class StreakInitializeCommand final : public Command<> {
    Inject<IStreakController> StreakController{this};

    void Execute() override { StreakController->Initialize(); }
};

class StreakDataUnloadCommand final : public Command<> {
    Inject<IStreakController> StreakController{this};

    void Execute() override { StreakController->Unload(); }
};

class UpdateStreakStatsCommand final : public Command<> {
    Inject<IStreakController> StreakController{this};

    void Execute() override { StreakController->ForceUpdateStats(); }
};
}

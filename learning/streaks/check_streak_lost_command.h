#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "learning/streaks/streak_controller.h"
#include "ui/popups/popup_controller.h"
#include "ui/screens/screens_controller.h"

namespace learning {

// Holds its chain while the user decides about a lost streak, and after a repair until the streak screen is closed.
class CheckStreakLostCommand final : public Command<> {
    Logger Log{this, LogLevel::Debug};
    Inject<IEventMap> EventMap{this};
    Inject<IStreakController> StreakController{this};
    Inject<ui::IPopupController> PopupController{this};
    Inject<ui::IScreensController> ScreensController{this};

    void Execute() override;
    void OnLost(int);
    void OnRepaired(const accounts::UserStreakEntry&);
    void OnPopupClosed(const ui::PopupBase* popup);
    void OnScreenGone(const ui::ScreenBase* screen);
    void CloseIfKept();
    void OnUserLeaving();
    void Finish();

    RunHandle run;
    bool isRepaired = false;
};
}

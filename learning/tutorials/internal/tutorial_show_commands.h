/*
 * Decides whether an event should bring a tutorial onto the screen. One command opens the screen
 * of the guided tour; the other answers a loss of hearts with the popup that fits the place where
 * the user is. Neither of them changes the state of a tutorial.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "learning/tutorials/tutorials_controller.h"
#include "ui/hud/palace_presence.h"
#include "ui/popups/popup_controller.h"
#include "ui/screens/screens_controller.h"

namespace learning {

class TutorialTryShowCommand final : public Command<TutorialId> {
    Logger Log{this, LogLevel::Debug};
    Inject<ui::IScreensController> ScreensController{this};

    void Execute(TutorialId id) override {
        // The command may get any tutorial id, but only this one has a screen to open here.
        if (id != TutorialId::GuidedTour) return Log.Debug("Tutorial not shown");
        ScreensController->Show(ui::Screens::GuidedTour, ui::Transition::RightToLeft);
    }
};

// The popups complete the tutorial when they close.
class TutorialTryShowHeartsCommand final : public Command<int, int> {
    Logger Log{this, LogLevel::Debug};
    Inject<ITutorialsController> TutorialsController{this};
    Inject<ui::IPalacePresence> PalacePresence{this};
    Inject<ui::IPopupController> PopupController{this};

    void Execute(int, int change) override {
        // The second value is the change: -1 goes on, while 0 and 1 end here.
        if (change >= 0) return Log.Debug("Player gained hearts. No tutorial needed.");
        if (TutorialsController->CheckCompleteOrSkipped(TutorialId::Hearts)) return Log.Debug("Hearts tutorial complete or skipped.");
        const bool isInPalace = PalacePresence->IsInMemoryPalace();
        const auto& popup = isInPalace ? ui::Popups::MemoryPalaceHeartsTutorial : ui::Popups::LessonHeartsTutorial;
        // More hearts can be lost before the tutorial is complete, so an open popup must not be
        // opened a second time.
        if (!PopupController->CheckPopupOpen(popup)) PopupController->Open(popup);
    }
};
}

/*
 * Declares the mediator between the counters' view and the controllers of hearts, loci, streaks,
 * popups and screens. It stores no values of its own: each update is passed on from an event or
 * read from a controller.
 */
#pragma once
#include "learning/hearts/hearts_controller.h"
#include "learning/loci/loci_controller.h"
#include "learning/streaks/streak_controller.h"
#include "profile/main_menu/view/top_panel_view.h"
#include "ui/popups/popup_controller.h"
#include "ui/screens/screens_controller.h"

namespace profile {

class TopPanelMediator final : public MediatorOf<TopPanelView> {
    void OnViewEnable() override;
    /* The second number of the event is not used, but the signature has to match it. */
    void OnHeartsChanged(int hearts, int);
    void OnHeartsTick(qint64 secondsLeft);
    void OnLociChanged() { View->UpdateLoci(LociController->Loci()); }
    void UpdateStreakView();
    void SelectCounterOf(const ui::UIControl* control, bool selected);
    void Toggle(const ui::Popup<>& popup, const ui::Popup<>& other);
    void OnStreak();
    /* False if the popup was not open; then nothing is done. */
    bool TryClose(const ui::Popup<>& popup);

    Inject<learning::IHeartsController> HeartsController{this};
    Inject<learning::ILociController> LociController{this};
    Inject<learning::IStreakController> StreakController{this};
    Inject<ui::IPopupController> PopupController{this};
    Inject<ui::IScreensController> ScreensController{this};
};
}

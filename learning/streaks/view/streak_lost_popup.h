/*
 * Declares the popup for a lost streak as a view that knows only texts and buttons, and a mediator
 * that holds the controllers. Content goes in through SetContent and the clicks come out as
 * events, so the view never touches the streak itself.
 */
#pragma once
#include "learning/loci/loci_controller.h"
#include "learning/streaks/streak_controller.h"
#include "ui/popups/popup_mediator.h"

namespace learning {

class StreakLostPopupView final : public ui::PopupView {
public:
    inline static constexpr Event<> OnRepair{type<StreakLostPopupView>, "OnRepair"};
    inline static constexpr Event<> OnCancel{type<StreakLostPopupView>, "OnCancel"};
    void SetContent(int day, int price, int balance);

private:
    void OnViewEnable() override;
    // Releases the bindings that OnViewEnable makes, so that enabling the view again does not bind
    // the buttons twice.
    void OnViewDisable() override { UnbindAllTorvikEvents(); }

    Widget<Label> textHeader{this, "header"};
    Widget<Label> textPrice{this, "price"};
    Widget<Label> textBalance{this, "balance"};
    Widget<Button> buttonRepair{this, "repair"};
    Widget<Button> buttonCancel{this, "cancel"};
};

class StreakLostPopupMediator final : public ui::PopupMediator<StreakLostPopupView> {
    void OnViewEnable() override;
    void OnBack() override {} // the user has to choose
    void Offer();
    void OnRepair();
    void OnCancel();

    Inject<IStreakController> StreakController{this};
    Inject<ILociController> LociController{this};
};
}

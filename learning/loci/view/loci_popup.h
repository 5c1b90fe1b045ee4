/*
 * Shows the balance in a popup: the mediator reads it from the controller and hands the number to
 * the view.
 */
#pragma once
#include "learning/loci/loci_controller.h"
#include "ui/popups/dismissible_popup_view.h"
#include "ui/popups/popup_mediator.h"

namespace learning {

class LociPopupView final : public ui::DismissiblePopupView {
public:
    void SetAmount(int loci) { textAmount->SetText(QString::number(loci)); }

private:
    Widget<Label> textAmount{this, "amount"};
};

class LociPopupMediator final : public ui::PopupMediator<LociPopupView> {
    void OnViewEnable() override {
        EventMap->Map(LociEvent::Changed, this, &LociPopupMediator::ShowBalance);
        /* The event tells only of later changes, so the present balance is shown at once. */
        ShowBalance();
    }

    void ShowBalance() { View->SetAmount(LociController->Loci()); }

    Inject<ILociController> LociController{this};
};
}

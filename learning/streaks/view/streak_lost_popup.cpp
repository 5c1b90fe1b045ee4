/*
 * Runs the popup that asks whether to pay for a lost streak or let it go. The view turns its two
 * buttons into events; the mediator fills the view from the streak and loci controllers, passes
 * the choice on and closes. The offer is filled again when the loci change, so the repair button
 * follows what the user can afford.
 */
#include "learning/streaks/view/streak_lost_popup.h"
#include "engine/format.h"
#include "engine/sound/audio.h"
#include "services/utils/vibrations.h"

namespace learning {

void StreakLostPopupView::OnViewEnable() {
    BindTorvikEvent(buttonRepair->OnClick, OnRepair);
    BindTorvikEvent(buttonCancel->OnClick, OnCancel);
    Audio::Now().Play("streak-lost");
    services::Vibrations::Vibrate(services::VibrationType::Fail);
}

void StreakLostPopupView::SetContent(int day, int price, int balance) {
    const bool isAffordable = balance >= price;
    textHeader->SetText(Format("{0} Day Streak Lost!", day));
    textPrice->SetText(QString::number(price));
    textBalance->SetText(Format(isAffordable ? "You have {0}" : "You have only {0}", balance));
    textBalance->SetColorName(isAffordable ? "" : "wrongText");
    buttonRepair->SetInteractable(isAffordable);
}

void StreakLostPopupMediator::OnViewEnable() {
    EventMap->Map(*View, StreakLostPopupView::OnRepair, this, &StreakLostPopupMediator::OnRepair);
    EventMap->Map(*View, StreakLostPopupView::OnCancel, this, &StreakLostPopupMediator::OnCancel);
    EventMap->Map(LociEvent::Changed, this, [this] {
        if (StreakController->CurrentStreakDayIsLost()) Offer(); // and not while a repair is paid
    });
    Offer();
}

void StreakLostPopupMediator::Offer() {
    View->SetContent(StreakController->CurrentStreakDay(), StreakController->GetCurrentStreakRepairPrice(), LociController->Loci());
}

void StreakLostPopupMediator::OnRepair() {
    // Price and balance are read afresh here and not taken from what the popup last showed. Too
    // few loci leave it open.
    if (View->InputBlocked() || !LociController->HasEnoughLoci(StreakController->GetCurrentStreakRepairPrice())) return;
    // Repair returns nothing: its outcome goes out as a StreakEvent, and the popup closes on
    // either one.
    StreakController->Repair();
    View->Close();
}

void StreakLostPopupMediator::OnCancel() {
    if (View->InputBlocked()) return;
    StreakController->ConfirmLose();
    View->Close();
}
}

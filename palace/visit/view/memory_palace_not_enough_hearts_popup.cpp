/*
 * Tells the user that the hearts are gone and follows the hearts controller while the popup is
 * open. Each change redraws the bar, and the popup closes as soon as there is a heart again.
 */
#include "palace/visit/view/memory_palace_not_enough_hearts_popup.h"
#include "engine/sound/audio.h"

namespace palace {

void MemoryPalaceNotEnoughHeartsPopupView::Configure(const MemoryPalaceNotEnoughHeartsPopupData& data) {
    using enum MemoryPalaceNotEnoughHeartsPopupMode;
    // Other modes are refused, so the texts below need to tell just two cases apart.
    if (data.mode != EnteringMode && data.mode != InTheMiddleOfMode) throw std::out_of_range("mode");
    const bool isEntering = data.mode == EnteringMode;
    textTitle->SetText(isEntering ? "Looks like you ran out of hearts" : "Oops, you’ve lost all your hearts");
    textDescription->SetText(isEntering ? "You can refill your hearts or take a break" : "You can restore your hearts or take a break");
    if (data.MenuButtonDisabled) popupBar->HideMenu();
    Audio::Now().Play("no-hearts");
}

void MemoryPalaceNotEnoughHeartsPopupMediator::OnViewEnable() {
    // Leaves before anything is mapped or configured, so the sound is not played either.
    if (HeartsController->HasHearts()) return PopupController->Close(*View->Popup(), true); // one came while it waited for its turn
    EventMap->Map(learning::HeartsEvent::Tick, this, [this](qint64 seconds) { View->heartsBar->UpdateTimer(seconds); });
    EventMap->Map(learning::HeartsEvent::Changed, this, [this](int, int) { FollowHearts(); });
    // Looks again once the popup has been shown, in addition to the check made on enabling.
    EventMap->Map(*View, ui::PopupView::OnShown, this, &MemoryPalaceNotEnoughHeartsPopupMediator::FollowHearts);
    View->Configure(*Data);
    FollowHearts();
}

void MemoryPalaceNotEnoughHeartsPopupMediator::FollowHearts() {
    View->heartsBar->Show(*HeartsController);
    if (HeartsController->HasHearts()) View->Close();
}

void MemoryPalaceNotEnoughHeartsPopupMediator::OnClose() {
    if (View->InputBlocked()) return;
    // The callback is optional and runs before the popup closes. FollowHearts closes without
    // calling it, as there is no more waiting to do.
    if (Data->OnWaitToRestore) (*Data->OnWaitToRestore)();
    View->Close();
}
}

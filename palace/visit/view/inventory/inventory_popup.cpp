/*
 * Fills the inventory popup from the engine and reports the user's choice or dismissal to the
 * popup's data.
 */
#include "palace/visit/view/inventory/inventory_popup.h"

namespace palace {

void InventoryPopupView::SetInventory(const std::vector<Item>& items, MemoryPalaceMode mode, palace_engine::ItemId hintItem) {
    inventorySystem->InitializeSlotsAndTabs(items, mode, hintItem);
    BindTorvikEvent(inventorySystem->onClick, OnSlot);
}

void InventoryPopupMediator::OnViewEnable() {
    EventMap->Map(*View, InventoryPopupView::OnSlot, this, [this](const InventoryPopupView::Item& item) {
        // Blocked input drops the tap, so a choice is not reported then.
        if (View->InputBlocked()) return;
        Data->OnSlotClicked(item);
        View->Close();
    });
    EventMap->Map(*View, ui::PopupView::OnHidden, this, [this] { Data->OnHidden(); });
    auto items = Engine->GetInventoryItems();
    // Brings the hinted item to the front, hence onto the first page, and keeps the others in
    // order: A, B, C with C hinted becomes C, A, B.
    std::ranges::stable_partition(items, [this](const auto& item) { return item->Id() == Data->HintItem; });
    View->SetInventory(items, Engine->CurrentMode(), Data->HintItem);
    View->SetTextHintActive(Data->ShowTextHint);
}

void InventoryPopupMediator::OnClose() {
    if (View->InputBlocked()) return;
    Data->OnClosed();
    View->Close();
}
}

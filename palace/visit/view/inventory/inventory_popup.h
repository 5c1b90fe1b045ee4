#pragma once
#include "palace/visit/popup_data.h"
#include "palace/visit/view/inventory/inventory_system_component.h"
#include "palace/visit/view/popups/mode_button_popup.h"
#include "palace_engine/memory_palace_engine.h"

namespace palace {

class InventoryPopupView final : public ModeButtonPopupView {
public:
    using Item = palace_engine::IItemData::Ptr;
    inline static constexpr Event<Item> OnSlot{type<InventoryPopupView>, "OnSlot"};

    void SetInventory(const std::vector<Item>& items, MemoryPalaceMode mode, palace_engine::ItemId hintItem) {
        inventorySystem->InitializeSlotsAndTabs(items, mode, hintItem);
        BindTorvikEvent(inventorySystem->onClick, OnSlot);
    }

    void SetTextHintActive(bool on) { hintCaption->SetActive(on); }

private:
    Widget<InventorySystemComponent> inventorySystem{this, "inventorySystem"};
    Widget<Label> hintCaption{this, "hint"};
};

class InventoryPopupMediator final : public ui::PopupMediator<InventoryPopupView> {
    void OnViewEnable() override {
        EventMap->Map(*View, InventoryPopupView::OnSlot, this, [this](const InventoryPopupView::Item& item) {
            if (View->InputBlocked()) return;
            Data->OnSlotClicked(item);
            View->Close();
        });
        EventMap->Map(*View, ui::PopupView::OnHidden, this, [this] { Data->OnHidden(); });
        auto items = Engine->GetInventoryItems();
        std::ranges::stable_partition(items, [this](const auto& item) { return item->Id() == Data->HintItem; });
        View->SetInventory(items, Engine->CurrentMode(), Data->HintItem);
        View->SetTextHintActive(Data->ShowTextHint);
    }

    void OnClose() override {
        if (View->InputBlocked()) return;
        Data->OnClosed();
        View->Close();
    }

    Inject<InventoryPopupData> Data{this};
    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
};
}

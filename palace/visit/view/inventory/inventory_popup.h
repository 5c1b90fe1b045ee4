/*
 * Declares the inventory popup as a view that shows items and a mediator that feeds it. A tap
 * travels from the inventory system through OnSlot to the mediator, which passes the item to the
 * popup's data.
 */
#pragma once
#include "palace/visit/popup_data.h"
#include "palace/visit/view/inventory/inventory_system_component.h"
#include "palace/visit/view/popups/mode_button_popup.h"
#include "palace_engine/memory_palace_engine.h"
#include "ui/popups/popup_mediator.h"

namespace palace {

class InventoryPopupView final : public ModeButtonPopupView {
public:
    using Item = palace_engine::IItemData::Ptr;
    inline static constexpr Event<Item> OnSlot{type<InventoryPopupView>, "OnSlot"};
    /* The hint item is matched by id, and its slot is marked. */
    void SetInventory(const std::vector<Item>& items, MemoryPalaceMode mode, palace_engine::ItemId hintItem);
    void SetTextHintActive(bool on) { hintCaption->SetActive(on); }

private:
    Widget<InventorySystemComponent> inventorySystem{this, "inventorySystem"};
    Widget<Label> hintCaption{this, "hint"};
};

class InventoryPopupMediator final : public ui::PopupMediator<InventoryPopupView> {
    void OnViewEnable() override;
    void OnClose() override;

    /* Carries the hint settings in and the callbacks out. */
    Inject<InventoryPopupData> Data{this};
    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
};
}

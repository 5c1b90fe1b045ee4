#pragma once
#include "palace/visit/internal/processors/hud_processor_base.h"
#include "palace/visit/popup_data.h"

namespace palace {

// The two ways of placing: a spot and then its item, or an item and then its spot.
class HUDInventoryProcessor final : public HUDProcessorBase {
    using Item = palace_engine::IItemData::Ptr;
    using Spot = palace_engine::IItemSpot::Ptr;

    void OnEnable() override {
        EventMap->Map(*View, MindPalaceHUDView::OnInventory, this, &HUDInventoryProcessor::OnInventory);
        EventMap->Map(*View, MindPalaceHUDView::OnInventoryItem, this, [this](const Item& item) { Engine->DeselectItem(item); });
        EventMap->Map(EngineEvent::SpotClicked, this, &HUDInventoryProcessor::OnSpotClicked);
        EventMap->Map(EngineEvent::InventoryChanged, this, &HUDInventoryProcessor::UpdateInventoryButton);
        EventMap->Map(HUDEvent::OnDoNotTrackInventoryButtonChanged, this, [this](bool) { UpdateInventoryButton(); });
        EventMap->Map(EngineEvent::InventoryItemsSelected, this, &HUDInventoryProcessor::ShowSelected);
        EventMap->Map(EngineEvent::InventoryItemsDeselected, this, [this](const Item&, auto) { ShowSelected(nullptr); });
        UpdateInventoryButton();
    }

    void UpdateInventoryButton() {
        const int count = Engine->InventoryItemsCount();
        View->SetButtonInventory(count > 0 && !Switches().DoNotTrackInventoryButton, count);
    }

    void ShowSelected(const Item& item) { View->SetSelectedItem(item, Engine->CurrentMode(), Hints(HUDHints::DeselectSelectedItem)); }

    void OnInventory() {
        Open({.OnSlotClicked = {this, [this](const Item& item) { Engine->SelectItem(item); }},
              .ShowTextHint = Hints(HUDHints::InventoryOpenedByButton)});
    }

    void OnSpotClicked(const Spot& spot) {
        if (Switches().DoNotTrackSpotClick || PopupController->HasOpenPopups()) return;
        if (const auto selected = Engine->SelectedItem()) return Engine->TryPlaceItemToSpot(selected, spot);
        Engine->SetMarkerSelected(spot, true);
        Open({.OnSlotClicked = {this, [this, spot](const Item& item) { Engine->TryPlaceItemToSpot(item, spot); }},
              .OnHidden = {this, [this, spot] { Engine->SetMarkerSelected(spot, false); }},
              .HintItem = Switches().ShowCorrectItemInInventory ? spot->ConfiguredItemId() : palace_engine::ItemId::None,
              .ShowTextHint = Hints(HUDHints::InventoryOpenedBySpot)});
    }

    void Open(InventoryPopupData data) {
        data.OnClosed = {this, [this] { EventMap->Dispatch(HUDEvent::OnInventoryPopupClosed); }};
        PopupController->Open(ui::Popups::Inventory, std::move(data));
    }

    bool Hints(HUDHints hint) const { return hasFlag(Switches().HUDHints, hint); }
};
}

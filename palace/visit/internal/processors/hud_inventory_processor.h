#pragma once
#include "palace/visit/internal/processors/hud_processor_base.h"
#include "palace/visit/popup_data.h"

namespace palace {

// The two ways of placing: a spot and then its item, or an item and then its spot.
class HUDInventoryProcessor final : public HUDProcessorBase {
    using Item = palace_engine::IItemData::Ptr;
    using Spot = palace_engine::IItemSpot::Ptr;

    void OnEnable() override;
    void UpdateInventoryButton();
    void ShowSelected(const Item& item) { View->SetSelectedItem(item, Engine->CurrentMode(), Hints(HUDHints::DeselectSelectedItem)); }
    void OnInventory();
    void OnSpotClicked(const Spot& spot);
    void Open(InventoryPopupData data);
    bool Hints(HUDHints hint) const { return hasFlag(Switches().HUDHints, hint); }
};
}

/*
 * Connects the inventory button, the inventory popup and the spots with the engine's selection and
 * placing. Opened by the button, the popup selects an item, which a later click on a spot tries to
 * place. Opened by a spot, it tries to place the chosen item there directly. Both ways go through
 * Open, which reports the closing to the HUD.
 */
#include "palace/visit/internal/processors/hud_inventory_processor.h"
#include "engine/canvas/input.h"

namespace palace {

void HUDInventoryProcessor::OnEnable() {
    EventMap->Map(*View, MindPalaceHUDView::OnInventory, this, &HUDInventoryProcessor::OnInventory);
    EventMap->Map(*View, MindPalaceHUDView::OnInventoryItem, this, [this](const Item& item) { Engine->DeselectItem(item); });
    EventMap->Map(EngineEvent::SpotClicked, this, &HUDInventoryProcessor::OnSpotClicked);
    EventMap->Map(EngineEvent::InventoryChanged, this, &HUDInventoryProcessor::UpdateInventoryButton);
    EventMap->Map(HUDEvent::OnDoNotTrackInventoryButtonChanged, this, [this](bool) { UpdateInventoryButton(); });
    EventMap->Map(EngineEvent::InventoryItemsSelected, this, &HUDInventoryProcessor::ShowSelected);
    // A null item tells the view that nothing is selected any more.
    EventMap->Map(EngineEvent::InventoryItemsDeselected, this, [this](const Item&, auto) { ShowSelected(nullptr); });
    UpdateInventoryButton();
}

void HUDInventoryProcessor::UpdateInventoryButton() {
    const int count = Engine->InventoryItemsCount();
    // The button needs at least one item and tracking switched on; the count is passed on even
    // when it is hidden.
    View->SetButtonInventory(count > 0 && !Switches().DoNotTrackInventoryButton, count);
}

void HUDInventoryProcessor::OnInventory() {
    Open({.OnSlotClicked = {this, [this](const Item& item) { Engine->SelectItem(item); }},
          .ShowTextHint = Hints(HUDHints::InventoryOpenedByButton)});
}

void HUDInventoryProcessor::OnSpotClicked(const Spot& spot) {
    // Without the popup check, a click could open a second inventory over one that is already up.
    if (Switches().DoNotTrackSpotClick || PopupController->HasOpenPopups()) return;
    if (const auto selected = Engine->SelectedItem()) {
        Input::IgnoreSecondTap(); // a wrong item stays selected, and would cost another heart
        return Engine->TryPlaceItemToSpot(selected, spot);
    }
    Engine->SetMarkerSelected(spot, true);
    // The callbacks copy the spot pointer, because they run after this handler has returned.
    // OnHidden takes off the marker set just above, whether or not an item was chosen.
    Open({.OnSlotClicked = {this, [this, spot](const Item& item) { Engine->TryPlaceItemToSpot(item, spot); }},
          .OnHidden = {this, [this, spot] { Engine->SetMarkerSelected(spot, false); }},
          .HintItem = Switches().ShowCorrectItemInInventory ? spot->ConfiguredItemId() : palace_engine::ItemId::None,
          .ShowTextHint = Hints(HUDHints::InventoryOpenedBySpot)});
}

void HUDInventoryProcessor::Open(InventoryPopupData data) {
    // Set here for both ways of opening, so an OnClosed given by a caller would be overwritten.
    data.OnClosed = {this, [this] { EventMap->Dispatch(HUDEvent::OnInventoryPopupClosed); }};
    PopupController->Open(ui::Popups::Inventory, std::move(data));
}
}

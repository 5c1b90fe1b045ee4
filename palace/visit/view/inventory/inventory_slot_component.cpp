/*
 * Shows one item on a button and emits that item when pressed.
 */
#include "palace/visit/view/inventory/inventory_slot_component.h"
#include "framework/core/enum_name.h"

namespace palace {

void InventorySlotComponent::Configure(const palace_engine::IItemData::Ptr& shown, palace_engine::MemoryPalaceMode mode, bool choosable) {
    item = shown;
    Item().SetText(item->GetName());
    Item().SetInteractable(choosable);
    icon->SetImage(item->IconSprite());
    // The size matters to the display in Creation mode alone; its text is set regardless.
    labelSize->SetActive(mode == palace_engine::MemoryPalaceMode::Creation);
    labelSize->SetText(QString::fromStdString(enumName(item->ItemSize())));
}

void InventorySlotComponent::PostConstruct() {
    BindTorvikEvent(Item().OnClick, [this] {
        // Copied first, so a handler may reconfigure this slot meanwhile. A slot without an item
        // stays silent.
        if (const auto chosen = item) onClick(chosen);
    });
}
}

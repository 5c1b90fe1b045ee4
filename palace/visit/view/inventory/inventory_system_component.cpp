/*
 * Spreads the items over pages and makes the slots of a page when it is shown. Items enter through
 * AddItem, which opens a new page when the last is full. Taps travel back from slot to page to
 * system by one signal each.
 */
#include "palace/visit/view/inventory/inventory_system_component.h"
#include "ui/reuse_children.h"

namespace palace {

bool InventoryTabComponent::TryAddItem(const Entry& entry) {
    if (IsFull()) return false;
    entries.push_back(entry);
    // A page not yet shown just stores the entry; ShowSlots will read it later.
    if (isShown) ShowSlots();
    return true;
}

void InventoryTabComponent::RemoveItem(const InventorySlotComponent& slot) {
    // Matches by item, and rebuilds the slots only if something was erased from a page already
    // shown.
    if (std::erase_if(entries, [&](const Entry& entry) { return entry.item == slot.Data(); }) && isShown) ShowSlots();
}

void InventoryTabComponent::ShowSlots() {
    isShown = true;
    const auto shown = ui::reuseChildren<InventorySlotComponent>(*places, "InventorySlotComponent", entries.size());
    for (std::size_t i = 0; i < shown.size(); ++i) {
        shown[i]->Configure(entries[i].item, entries[i].mode, entries[i].choosable);
        shown[i]->Item().SetProperty("hinted", entries[i].hinted);
    }
    // Wires each slot once, since reused ones are already bound. With 4 wired and 6 shown, only
    // slots 4 and 5 are bound; the counter does not go down after a removal.
    for (; slotsMade < shown.size(); ++slotsMade)
        BindTorvikEvent(shown[slotsMade]->onClick, [this](const palace_engine::IItemData::Ptr& item) { onClick(item); });
}

void InventorySystemComponent::PostConstruct() {
    BindTorvikEvent(tabGroup->TabChanged, &InventorySystemComponent::ShowTab);
    BindTorvikEvent(tabGroup->onBeginDrag, [this] {
        // Fills both neighbours as the drag begins, before either slides in. On page 0 this asks
        // for -1, which ShowTab ignores.
        ShowTab(tabGroup->ActiveTab() - 1);
        ShowTab(tabGroup->ActiveTab() + 1);
    });
}

void InventorySystemComponent::InitializeSlotsAndTabs(const std::vector<palace_engine::IItemData::Ptr>& items,
                                                      palace_engine::MemoryPalaceMode mode, palace_engine::ItemId hintItem) {
    const auto isHinted = [=](const auto& item) { return hintItem != palace_engine::ItemId::None && item->Id() == hintItem; };
    const bool found = std::ranges::any_of(items, isHinted);
    Item().SetProperty("count", int(items.size()));
    // If the hinted item is missing from the list, found is false and every item can be chosen, so
    // a stale hint does not lock the inventory.
    for (const auto& item : items) AddItem({item, mode, isHinted(item), !found || isHinted(item)});
    tabGroup->SwitchTabImmediately(0);
}

void InventorySystemComponent::AddItem(const InventoryTabComponent::Entry& entry) {
    // With a capacity of 10, 23 items make pages of 10, 10 and 3.
    if (tabs.empty() || tabs.back()->IsFull()) {
        auto& page = ui::makeChild(tabGroup->Item(), "InventoryTabComponent");
        tabGroup->AddTab(page);
        tabs.push_back(page.GetAwake<InventoryTabComponent>());
        BindTorvikEvent(tabs.back()->onClick, [this](const palace_engine::IItemData::Ptr& item) { onClick(item); });
    }
    tabs.back()->TryAddItem(entry);
}

void InventorySystemComponent::RemoveItem(const InventorySlotComponent& slot) {
    // A slot lies in the page's slots panel, so its page is the parent's parent.
    const auto page = std::ranges::find_if(tabs, [&](const auto* tab) { return &tab->Node() == slot.Node().Parent()->Parent(); });
    if (page != tabs.end()) (*page)->RemoveItem(slot);
}

void InventorySystemComponent::ShowTab(int index) {
    if (index >= 0 && index < std::ssize(tabs)) tabs[std::size_t(index)]->ShowSlots();
}
}

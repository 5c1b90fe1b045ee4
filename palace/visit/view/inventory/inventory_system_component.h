#pragma once
#include "palace/visit/view/inventory/inventory_slot_component.h"
#include "ui/widgets/pager_component.h"

namespace palace {

// One page of the inventory. It knows its items at once, and makes their slots when it is about to be seen.
class InventoryTabComponent final : public ui::WidgetView<Panel> {
public:
    static constexpr std::size_t Capacity = 10;
    struct Entry {
        palace_engine::IItemData::Ptr item;
        palace_engine::MemoryPalaceMode mode;
        bool hinted, choosable;
    };

    bool IsFull() const { return entries.size() >= Capacity; }
    bool TryAddItem(const Entry& entry);
    void RemoveItem(const InventorySlotComponent& slot); // if it is one of its own; those behind move up
    void ShowSlots();

    Signal<palace_engine::IItemData::Ptr> onClick;

private:
    bool KeepsNames() const override { return true; }

    Widget<Panel> places{this, "slots"};
    std::vector<Entry> entries;
    std::size_t slotsMade = 0;
    bool isShown = false;
};

// The inventory's items, on pages that are swiped.
class InventorySystemComponent final : public ui::WidgetView<Panel> {
public:
    // Where the hinted item is among them, no other can be chosen.
    void InitializeSlotsAndTabs(const std::vector<palace_engine::IItemData::Ptr>& items, palace_engine::MemoryPalaceMode mode,
                                palace_engine::ItemId hintItem);
    void AddItem(const InventoryTabComponent::Entry& entry);
    void RemoveItem(const InventorySlotComponent& slot);

    Signal<palace_engine::IItemData::Ptr> onClick;

private:
    void PostConstruct() override;
    void ShowTab(int index);

    Widget<ui::PagerComponent> tabGroup{this, "pages"};
    std::vector<InventoryTabComponent*> tabs;
};
}

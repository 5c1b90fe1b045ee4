/*
 * Declares a button that stands for one inventory item, used both on the inventory's pages and for
 * the HUD's selected item.
 */
#pragma once
#include "palace_engine/item.h"
#include "ui/widgets/widget_view.h"

namespace palace {

// An item to choose, or the chosen one.
class InventorySlotComponent final : public ui::WidgetView<Button> {
public:
    void Configure(const palace_engine::IItemData::Ptr& shown, palace_engine::MemoryPalaceMode mode, bool choosable);
    // Null until Configure has been called, and the last configured item after that.
    const palace_engine::IItemData::Ptr& Data() const { return item; }

    Signal<palace_engine::IItemData::Ptr> onClick;

private:
    bool KeepsNames() const override { return true; }
    void PostConstruct() override;

    Widget<Picture> icon{this, "icon"};
    Widget<Label> labelSize{this, "size"};
    palace_engine::IItemData::Ptr item;
};
}

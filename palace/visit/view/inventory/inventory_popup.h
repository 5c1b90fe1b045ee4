#pragma once
#include "palace/visit/popup_data.h"
#include "palace/visit/view/inventory/inventory_slot_component.h"
#include "palace/visit/view/popups/mode_button_popup.h"
#include "palace_engine/memory_palace_engine.h"
#include "ui/reuse_children.h"
#include "ui/widgets/pager_component.h"

namespace palace {

class InventoryPopupView final : public ModeButtonPopupView {
public:
    using Item = palace_engine::IItemData::Ptr;
    inline static constexpr Event<Item> OnSlot{type<InventoryPopupView>, "OnSlot"};

    // Where the hinted item is among them, it comes first and no other can be chosen.
    void SetInventory(std::vector<Item> items, MemoryPalaceMode mode, palace_engine::ItemId hintItem) {
        const auto isHinted = [=](const Item& item) { return hintItem != palace_engine::ItemId::None && item->Id() == hintItem; };
        const bool hasHint = std::ranges::stable_partition(items, isHinted).begin() != items.begin();
        pages->Item().SetProperty("rows", items.size() > SlotsOnAPage / 2 ? 2 : 1);
        for (std::size_t next = 0; next < items.size();) {
            auto& page = ui::makeChild(pages->Item(), "InventoryTabComponent");
            pages->AddTab(page);
            auto& places = dynamic_cast<Panel&>(*page.Find("slots"));
            for (auto* slot :
                 ui::reuseChildren<InventorySlotComponent>(places, "InventorySlotComponent", std::min(SlotsOnAPage, items.size() - next))) {
                const auto& item = items[next++];
                slot->Configure(item, mode, !hasHint || isHinted(item));
                slot->Item().SetProperty("hinted", isHinted(item));
                BindTorvikEvent(slot->onClick, OnSlot);
            }
        }
        if (!items.empty()) pages->SwitchTabImmediately(0);
    }

    void SetTextHintActive(bool on) { hintCaption->SetActive(on); }

private:
    static constexpr std::size_t SlotsOnAPage = 10;

    Widget<ui::PagerComponent> pages{this, "pages"};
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
        View->SetInventory(Engine->GetInventoryItems(), Engine->CurrentMode(), Data->HintItem);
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

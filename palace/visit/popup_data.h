#pragma once
#include <map>
#include <set>
#include "palace_engine/item.h"
#include "ui/popups/generic_popup_data.h"

// A popup that is closed by force calls nobody back.
namespace palace {

ui::GenericPopupData noDrawingMessage(); // for a computer without 3D

struct InventoryPopupData {
    OptionalCallback<palace_engine::IItemData::Ptr> OnSlotClicked;
    OptionalCallback<> OnClosed;      // without a choice
    OptionalCallback<> OnHidden;      // either way
    palace_engine::ItemId HintItem{}; // comes first, and alone can be chosen
    bool ShowTextHint = false;
};

struct MemoryPalaceModePopupData {
    palace_engine::MemoryPalaceMode currentMode;
    std::set<palace_engine::MemoryPalaceMode> NonAvailableModes;
    std::map<palace_engine::MemoryPalaceMode, QString> ModeTags;
    OptionalCallback<palace_engine::MemoryPalaceMode> OnMode; // before it closes
    OptionalCallback<> OnClosed;                              // once it is hidden

    QString GetModeTag(palace_engine::MemoryPalaceMode mode) const { return ModeTags.contains(mode) ? ModeTags.at(mode) : QString(); }
};

struct MemoryPalaceGenericPopupData : ui::GenericPopupData {
    bool MenuButtonDisabled = false, LociBalanceInPalaces = false;

    // With "Exit" for yes, and "Cancel".
    static MemoryPalaceGenericPopupData ConfirmExit(const QString& title, const QString& message, Callback<ui::GenericPopupButton> onClose);
    static MemoryPalaceGenericPopupData MemoryPalaceConfirmModeExitPreset(Callback<ui::GenericPopupButton> onClose);
    static MemoryPalaceGenericPopupData ConfirmRoomUnlockPreset(const QString& roomTitle, int price);
};
}

/*
 * Builds the data for the visit's popups: the message for a missing 3D, the exit confirmations and
 * the offer to unlock a room. The presets start from the generic data and add labels, callbacks or
 * flags.
 */
#include "palace/visit/popup_data.h"
#include "engine/format.h"

namespace palace {

ui::GenericPopupData noDrawingMessage() {
    return ui::GenericPopupData::New("No 3D here", "Mind palaces need OpenGL, which this computer doesn’t offer.");
}

MemoryPalaceGenericPopupData MemoryPalaceGenericPopupData::ConfirmExit(const QString& title, const QString& message,
                                                                       Callback<ui::GenericPopupButton> onClose) {
    // New fills the generic part, while the palace's own flags keep their default of false.
    MemoryPalaceGenericPopupData data{New(title, message)};
    data.SetButtons(ui::GenericPopupButton::Yes | ui::GenericPopupButton::Cancel).SetYesLabel("Exit").SetCancelLabel("Cancel");
    data.OnClose(std::move(onClose));
    return data;
}

MemoryPalaceGenericPopupData MemoryPalaceGenericPopupData::MemoryPalaceConfirmModeExitPreset(Callback<ui::GenericPopupButton> onClose) {
    auto data = ConfirmExit("Do you want to exit current mode?", "Your progress will be lost.", std::move(onClose));
    // Apart from its fixed text, this mark is all that sets the preset apart from ConfirmExit.
    data.SetYesLoses();
    return data;
}

// No close callback is set here, unlike in ConfirmExit, so a caller that wants the answer must add
// one. "Attic" and 30 give "Unlock Attic for 30 Loci Coins?".
MemoryPalaceGenericPopupData MemoryPalaceGenericPopupData::ConfirmRoomUnlockPreset(const QString& roomTitle, int price) {
    MemoryPalaceGenericPopupData data{New(roomTitle, Format("Unlock {0} for {1} Loci Coins?", roomTitle, price))};
    data.SetButtons(ui::GenericPopupButton::Yes | ui::GenericPopupButton::Cancel).SetYesLabel("Unlock").SetCancelLabel("Cancel");
    data.LociBalanceInPalaces = true;
    return data;
}
}

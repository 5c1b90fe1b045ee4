/*
 * Declares the mode menu: a dismissible view with one button per mode, and a mediator that
 * connects it to its data.
 */
#pragma once
#include "palace/visit/popup_data.h"
#include "palace/visit/view/palace_popup_bar.h"
#include "ui/popups/dismissible_popup_view.h"
#include "ui/popups/popup_mediator.h"

namespace palace {

class MemoryPalaceModePopupView final : public ui::DismissiblePopupView {
public:
    /* Carries the chosen mode, so listeners need not know the buttons. */
    inline static constexpr Event<MemoryPalaceMode> OnButtonClick{type<MemoryPalaceModePopupView>, "OnButtonClick"};
    void Configure(const MemoryPalaceModePopupData& data);

private:
    Widget<Button> buttonExploration{this, "exploration"}, buttonSingleRoom{this, "singleRoom"}, buttonSequential{this, "sequential"};
    Widget<Button> buttonEntirePalace{this, "entirePalace"}, buttonCreation{this, "creation"};
    Widget<PalacePopupBar> popupBar{this, "popupBar"};
};

/* Has no OnClose of its own; the data's OnClosed is called when the popup has been hidden, whether
   or not a mode was chosen. */
class MemoryPalaceModePopupMediator final : public ui::PopupMediator<MemoryPalaceModePopupView> {
    void OnViewEnable() override;

    Inject<MemoryPalaceModePopupData> Data{this};
};
}

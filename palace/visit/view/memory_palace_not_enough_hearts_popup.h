/*
 * Declares the popup shown when the hearts have run out. The view turns its data into texts and
 * its button into OnClose, while the mediator decides when to close.
 */
#pragma once
#include "learning/hearts/hearts_bar_component.h"
#include "learning/hearts/hearts_controller.h"
#include "palace/visit/memory_palace_not_enough_hearts_popup_data.h"
#include "palace/visit/view/palace_popup_bar.h"
#include "ui/popups/popup_mediator.h"

namespace palace {

class MemoryPalaceNotEnoughHeartsPopupView final : public ui::PopupView {
public:
    void Configure(const MemoryPalaceNotEnoughHeartsPopupData& data);

    // Public so that the mediator can pass it timer ticks and heart changes directly.
    Widget<learning::HeartsBarComponent> heartsBar{this, "hearts"};

private:
    void PostConstruct() override { BindTorvikEvent(buttonWait->OnClick, OnClose); }

    Widget<Label> textTitle{this, "title"}, textDescription{this, "message"};
    Widget<Button> buttonWait{this, "takeABreak"};
    Widget<PalacePopupBar> popupBar{this, "popupBar"};
};

// Stays until a heart has grown back, or the user chooses to wait for one.
class MemoryPalaceNotEnoughHeartsPopupMediator final : public ui::PopupMediator<MemoryPalaceNotEnoughHeartsPopupView> {
    void OnViewEnable() override;
    void OnClose() override;
    // Serves both as handler and as first update, so the bar and the closing rule stay together.
    void FollowHearts();

    Inject<MemoryPalaceNotEnoughHeartsPopupData> Data{this};
    Inject<learning::IHeartsController> HeartsController{this};
};
}

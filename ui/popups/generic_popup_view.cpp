/*
 * Fills the message popup from its data and keeps its scale in step with the device. ShowData sets
 * texts and buttons, while the clicks all leave as one event that carries the button. The canvas
 * match is borrowed on enable and given back on disable.
 */
#include "ui/popups/generic_popup_view.h"
#include "engine/device/device.h"
#include "ui/show_text.h"

namespace ui {

void GenericPopupView::ShowData(const GenericPopupData& data) {
    auto showButton = [&](Button& button, GenericPopupButton which) {
        // The label is looked up for hidden buttons too, which works because Yes, No and Cancel
        // each have a default.
        button.SetText(data.GetButtonLabel(which));
        button.SetActive(data.HasButton(which));
    };
    showText(*textTitle, data.Title);
    showText(*textMessage, data.Message);
    showButton(*buttonYes, GenericPopupButton::Yes);
    buttonYes->SetProperty("kind", data.YesLoses ? "wrong" : "main");
    showButton(*buttonNo, GenericPopupButton::No);
    showButton(*buttonCancel, GenericPopupButton::Cancel);
}

void GenericPopupView::OnViewEnable() {
    BindTorvikEvent(buttonYes->OnClick, OnButtonClick, GenericPopupButton::Yes);
    BindTorvikEvent(buttonNo->OnClick, OnButtonClick, GenericPopupButton::No);
    BindTorvikEvent(buttonCancel->OnClick, OnButtonClick, GenericPopupButton::Cancel);
    BindTorvikEvent(Device::Now().OnChanged, &GenericPopupView::UpdateCanvasScaler);
    match.Take(Node());
    // The match must be taken before this call, which sets the first scale without waiting for a
    // change.
    UpdateCanvasScaler();
}

void GenericPopupView::OnViewDisable() {
    UnbindAllTorvikEvents();
    match.GiveBack();
}

void GenericPopupView::UpdateCanvasScaler() {
    auto& device = Device::Now().Profile();
    // Landscape keeps the usual match; upright, a tablet gets 0.5 and other devices 0.
    match.Set(device.IsLandscape() ? match.Usual() : device.HasTabletScreen() ? 0.5 : 0);
}
}

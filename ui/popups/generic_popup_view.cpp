#include "ui/popups/generic_popup_view.h"
#include "engine/device/device.h"
#include "ui/show_text.h"

namespace ui {

void GenericPopupView::ShowData(const GenericPopupData& data) {
    auto showButton = [&](Button& button, GenericPopupButton which) {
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
    if (auto* scaler = CanvasScaler::Above(Node())) rememberedWeight = scaler->Match();
    UpdateCanvasScaler();
}

void GenericPopupView::OnViewDisable() {
    UnbindAllTorvikEvents();
    SetMatch(rememberedWeight);
}

void GenericPopupView::UpdateCanvasScaler() {
    auto& device = Device::Now().Profile();
    if (device.IsLandscape())
        SetMatch(rememberedWeight);
    else
        SetMatch(device.HasTabletScreen() ? 0.5 : 0);
}

void GenericPopupView::SetMatch(CanvasScaler::MatchWeight weight) {
    if (auto* scaler = CanvasScaler::Above(Node())) scaler->SetMatch(weight);
}
}

#include "ui/popups/view/stand_in_popup.h"

namespace ui {

void StandInPopupView::OnViewEnable() {
    title->SetText(Popup()->PlainName());
    BindTorvikEvent(back->OnClick, OnClose);
}

// Whoever opened the popup with a callback waits for it.
void StandInPopupMediator::OnViewEnable() {
    if (View->Popup()->dataType != &typeInfo<PopupCallback>) return;
    if (auto callback = *InjectionBinder->Get<PopupCallback>()) EventMap->Map(*View, PopupView::OnHidden, this, callback);
}
}

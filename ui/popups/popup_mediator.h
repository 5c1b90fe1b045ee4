#pragma once
#include "engine_layer/android.h"
#include "ui/popups/popup_view.h"

namespace ui {

// The mediator of the popup view V. Its OnViewEnable maps its own events and needs to call nothing of this base.
template <class V> class PopupMediator : public MediatorOf<V> {
protected:
    Inject<IPopupController> PopupController{this};
    // The view's OnClose.
    virtual void OnClose() { this->View->Close(); }
    // The back key. Comes only while this popup is on top and at rest.
    virtual void OnBack() { OnClose(); }

private:
    void Enable() final {
        this->EventMap->Map(AndroidEvent::Back, this, &PopupMediator::TryBack);
        this->EventMap->Map(*this->View, PopupView::OnClose, this, &PopupMediator::OnClose);
        this->OnViewEnable();
    }

    void TryBack() {
        if (!this->View->InputBlocked() && PopupController->CheckPopupOnTop(*this->View)) OnBack();
    }
};
}

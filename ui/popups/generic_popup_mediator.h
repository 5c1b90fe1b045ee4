#pragma once
#include "engine_layer/async_resolver.h"
#include "framework/core/context.h"
#include "ui/popups/generic_popup_view.h"
#include "ui/popups/popup_mediator.h"

namespace ui {

// Shows a message and reports its answer. A message popup of another kind names its own view and data.
template <class V = GenericPopupView, class D = GenericPopupData> class GenericPopupMediator : public PopupMediator<V> {
protected:
    Inject<D> Data{this};

    void OnViewEnable() override {
        auto& view = *this->View;
        this->EventMap->Map(view, GenericPopupView::OnButtonClick, this, &GenericPopupMediator::Answer);
        this->EventMap->Map(view, PopupView::OnShown, this, &GenericPopupMediator::OnShown);
        this->EventMap->Map(view, PopupView::OnHidden, this, &GenericPopupMediator::OnHidden);
        view.ShowData(*Data);
    }

    void OnBack() override {
        if (auto button = Data->BackButton(); button != GenericPopupButton::None) Answer(button);
    }

private:
    void Answer(GenericPopupButton button) {
        if (this->View->InputBlocked()) return; // the first answer stands
        answer = button;
        this->View->Close();
    }

    void OnShown() {
        if (Data->OnOpened) AsyncResolver->Resolve(*Data->OnOpened, true);
    }

    // This mediator is gone by the next frame, so the context owns the call.
    void OnHidden() {
        if (Data->OnClosed) AsyncResolver->Resolve({&*Context, [onClosed = *Data->OnClosed, button = answer] { onClosed(button); }});
        Data->Dispose();
    }

    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IContext> Context{this};
    GenericPopupButton answer = GenericPopupButton::None;
};
}

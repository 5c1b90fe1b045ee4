#pragma once
#include "engine_layer/android.h"
#include "ui/popups/popup_controller.h"
#include "ui/screens/screen_view.h"
#include "ui/screens/screens_controller.h"

namespace ui {

// The mediator of the screen view V. Its OnViewEnable maps its own events and needs to call nothing of this base.
template <class V> class ScreenMediator : public MediatorOf<V> {
protected:
    Inject<IScreensController> ScreensController{this};
    Inject<IPopupController> PopupController{this};
    // The back key, or the view's OnBack. Comes only while this screen is on top and at rest, and no popup is open.
    virtual void OnBack() {}

private:
    void Enable() final {
        this->EventMap->Map(AndroidEvent::Back, this, &ScreenMediator::TryBack);
        this->EventMap->Map(*this->View, ScreenViewBase::OnBack, this, &ScreenMediator::TryBack);
        this->OnViewEnable();
    }

    void TryBack() {
        if (ScreensController->CheckScreenIsOnTop(*this->View) && !PopupController->HasOpenPopups()) OnBack();
    }
};
}

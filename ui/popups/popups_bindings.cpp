/*
 * Binds the popup controller and pairs the message and info popups' views with their mediators.
 */
#include "ui/popups/popups_bindings.h"
#include "ui/popups/generic_popup_mediator.h"
#include "ui/popups/internal/popup_controller.h"
#include "ui/popups/popups.h"
#include "ui/popups/view/info_popup.h"

namespace ui {

// Makes every popup object exist, also one that no other code uses.
template struct AllPopups<>;

void bindPopups(IInjectionBinder& injection, IMediationBinder& mediation) {
    injection.Bind<IPopupController, PopupController>();
    mediation.Bind<GenericPopupView>().To<GenericPopupMediator<>>();
    mediation.Bind<InfoPopupView>().To<InfoPopupMediator>();
    mediation.Bind<InfoPopupPageComponent>();
}
}

#include "ui/ui_module.h"
#include "engine/stage.h"
#include "ui/internal/basic_screens/screens_controller.h"
#include "ui/internal/controls/layers_controller.h"
#include "ui/internal/popups/popup_controller.h"
#include "ui/popups/generic_popup_mediator.h"
#include "ui/view/controls/ui_layers.h"
#include "ui/view/popups/stand_in_popup.h"

namespace ui {

void UIModule::PostConstruct() {
    InjectionBinder->Bind<IUILayersController, UILayersController>();
    InjectionBinder->Bind<UIControlsController>();
    InjectionBinder->Bind<IPopupController, PopupController>();
    InjectionBinder->Bind<basic::IScreensController, basic::ScreensController>();
    MediationBinder->Bind<UILayers>();
    MediationBinder->Bind<GenericPopupView>().To<GenericPopupMediator<>>();
    MediationBinder->Bind<StandInPopupView>().To<StandInPopupMediator>();

    Panel::New(*Stage::Now().Top(), "Layers").Add<UILayers>();
}
}

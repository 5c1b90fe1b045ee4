#include "ui/ui_module.h"
#include "engine/stage.h"
#include "ui/basic_screens/internal/screens_controller.h"
#include "ui/controls/internal/layers_controller.h"
#include "ui/controls/view/ui_layers.h"
#include "ui/popups/generic_popup_mediator.h"
#include "ui/popups/internal/popup_controller.h"
#include "ui/popups/view/stand_in_popup.h"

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

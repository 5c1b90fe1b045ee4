/*
 * Binds the layer register, the controls service and the mediation of UILayers, and puts up the
 * panel whose UILayers view fills that register.
 */
#include "ui/controls/controls_bindings.h"
#include "engine/scene/stage.h"
#include "ui/controls/controls_controller.h"
#include "ui/controls/internal/layers_controller.h"
#include "ui/controls/view/ui_layers.h"

namespace ui {

void bindControls(IInjectionBinder& injection, IMediationBinder& mediation) {
    injection.Bind<IUILayersController, UILayersController>();
    injection.Bind<UIControlsController>();
    mediation.Bind<UILayers>();
}

void makeLayers() { Panel::New(*Stage::Now().Top(), "Layers").Add<UILayers>(); }
}

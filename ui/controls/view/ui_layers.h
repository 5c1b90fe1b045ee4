#pragma once
#include "engine_layer/view.h"
#include "ui/controls/layers_controller.h"

namespace ui {

// The root scene: holds a layer for each id of RootLayer, and registers them.
class UILayers final : public TorvikView {
    void PostConstruct() override;
    bool KeepsNames() const override { return false; }

    Inject<IUILayersController> UILayersController{this};
};
}

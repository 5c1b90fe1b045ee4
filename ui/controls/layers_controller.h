#pragma once
#include "engine/panel.h"
#include "ui/controls/root_layer.h"

namespace ui {

// The panels that screens, popups and the HUD stand on. Those of RootLayer are there from the start, each with a
// CanvasScaler.
class IUILayersController {
public:
    virtual ~IUILayersController() = default;
    virtual void RegisterLayer(int layerId, Panel& layer) = 0;
    virtual void ResetLayers() = 0; // forgets them all
    virtual Panel& GetLayerView(int layerId) const = 0;
};
}

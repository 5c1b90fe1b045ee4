#pragma once
#include "engine/canvas/panel.h"
#include "ui/controls/root_layer.h"

namespace ui {

// The panels that screens, popups and the HUD stand on. Those of RootLayer are there from the start, each with a
// CanvasScaler. An id that is registered twice, or asked for and unknown, throws.
class IUILayersController {
public:
    virtual ~IUILayersController() = default;
    virtual void RegisterLayer(int layerId, Panel& layer) = 0;
    virtual void ResetLayers() = 0; // forgets them all
    virtual Panel& GetLayerView(int layerId) const = 0;

    // As a kind of node. Throws when the layer is none of that kind.
    template <std::derived_from<SceneNode> M> M& GetLayerView(int layerId) const {
        if (auto* layer = dynamic_cast<M*>(&GetLayerView(layerId))) return *layer;
        ThrowIncompatible(typeName<M>());
    }

private:
    [[noreturn]] static void ThrowIncompatible(std::string_view kind);
};
}

/*
 * Declares the register that maps layer ids to panels made elsewhere.
 */
#pragma once
#include <map>
#include "ui/controls/layers_controller.h"

namespace ui {

class UILayersController final : public Object, public IUILayersController {
    void RegisterLayer(int layerId, Panel& layer) override;
    void ResetLayers() override { layers.clear(); }
    Panel& GetLayerView(int layerId) const override;

    /* Weak, so that the register does not keep a destroyed panel alive. */
    std::map<int, std::weak_ptr<SceneNode>> layers;
};
}

/*
 * Keeps the register of layers by id, and throws for an id that is taken, unknown or whose panel
 * is gone.
 */
#include "ui/controls/internal/layers_controller.h"
#include <stdexcept>

namespace ui {

void IUILayersController::ThrowIncompatible(std::string_view kind) {
    throw std::invalid_argument("Incompatible layer view type: " + std::string(kind));
}

void UILayersController::RegisterLayer(int layerId, Panel& layer) {
    // When the id is taken, emplace leaves the first layer in place.
    if (!layers.emplace(layerId, layer.Weak()).second)
        throw std::logic_error("Layer view already registered. Id: " + std::to_string(layerId));
}

Panel& UILayersController::GetLayerView(int layerId) const {
    auto at = layers.find(layerId);
    if (at == layers.end() || at->second.expired()) throw std::out_of_range("Layer not registered. Id: " + std::to_string(layerId));
    // The cast holds because RegisterLayer accepts nothing but a Panel.
    return static_cast<Panel&>(*at->second.lock());
}
}

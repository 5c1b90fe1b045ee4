#include "ui/controls/internal/layers_controller.h"
#include <stdexcept>
#include "engine/stage.h"
#include "ui/controls/canvas_scaler.h"

namespace ui {

void UILayersController::PostConstruct() {
    auto& all = Panel::New(*Stage::Now().Top(), "Layers");
    root = all.Weak();
    // The ids come in pairs, ten apart: a layer and its Expand companion behind it.
    for (int pair = RootLayer::CanvasScreens02; pair >= RootLayer::CanvasPopups00; pair -= 10)
        for (int id : {pair + 1, pair}) {
            auto& layer = Panel::New(all, QString("Layer%1").arg(id));
            layer.Add<CanvasScaler>();
            RegisterLayer(id, layer);
        }
}

void UILayersController::PreDestroy() {
    if (auto all = root.lock()) all->Destroy();
}

void UILayersController::RegisterLayer(int layerId, Panel& layer) {
    if (!layers.emplace(layerId, layer.Weak()).second)
        throw std::logic_error("Layer view already registered. Id: " + std::to_string(layerId));
}

Panel& UILayersController::GetLayerView(int layerId) const {
    auto at = layers.find(layerId);
    if (at == layers.end() || at->second.expired()) throw std::out_of_range("Layer not registered. Id: " + std::to_string(layerId));
    return static_cast<Panel&>(*at->second.lock());
}
}

#include "ui/controls/view/ui_layers.h"
#include "ui/controls/canvas_scaler.h"

namespace ui {

void UILayers::PostConstruct() {
    // The ids come in pairs, ten apart: a layer and its Expand companion behind it.
    for (int pair = RootLayer::CanvasScreens02; pair >= RootLayer::CanvasPopups00; pair -= 10)
        for (int id : {pair + 1, pair}) {
            auto& layer = Panel::New(Node(), QString("Layer%1").arg(id));
            layer.Add<CanvasScaler>();
            UILayersController->RegisterLayer(id, layer);
        }
}
}

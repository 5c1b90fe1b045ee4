#pragma once
#include "engine/panel.h"
#include "ui/controls/ui_control.h"

namespace ui {

// The panels of the root scene that screens, popups and the HUD stand on.
class IUILayersController {
public:
    virtual ~IUILayersController() = default;
    virtual Panel& GetLayerView(RootLayer::Id id) = 0;
};
}

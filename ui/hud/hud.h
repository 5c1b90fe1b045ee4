#pragma once
#include "ui/controls/ui_control.h"

namespace ui {

// A panel of the HUD, made anew each time it comes back. Its template has its name.
class HUDControl final : public UIControl, public Registered<HUDControl> {
public:
    HUDControl(const char* n, int layer) :
        UIControl(n, UIBehavior::SingleInstance | UIBehavior::DestroyOnDeactivation, {{n, layer}}, nullptr) {}
};

// Every panel of the HUD. Those for phones and for tablets are up together; their templates decide which is seen.
struct HUD {
    inline static const HUDControl TopPanelPhones{"TopPanelPhones", RootLayer::CanvasHUD01Expand};
    inline static const HUDControl TopPanelTablets{"TopPanelTablets", RootLayer::CanvasHUD01Expand};
    inline static const HUDControl BottomPanelPhones{"BottomPanelPhones", RootLayer::CanvasHUD02Expand};
    inline static const HUDControl BottomPanelTablets{"BottomPanelTablets", RootLayer::CanvasHUD02Expand};
    inline static const HUDControl MindPalace{"MindPalaceHUD", RootLayer::CanvasHUD00};
    inline static const HUDControl FPSCounter{"FPSCounter", RootLayer::CanvasPopups00};
};
}

#pragma once
#include "engine_layer/view.h"

namespace ui {

// Frames a second, as the mean over a quarter of a second.
class FPSCounterView final : public TorvikViewDispatcher {
    void OnViewEnable() override;
    void OnViewDisable() override { UnbindAllTorvikEvents(); }
    void OnFrame(double delta);

    Widget<Label> rate{this, "rate"};
    int frames = 0;
    double seconds = 0;
};
}

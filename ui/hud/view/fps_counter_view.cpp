/*
 * Adds up frames and their durations while the view is enabled, then shows their mean and starts
 * over.
 */
#include "ui/hud/view/fps_counter_view.h"
#include <cmath>
#include "engine/scene/stage.h"

namespace ui {

void FPSCounterView::OnViewEnable() { BindTorvikEvent(Stage::Now().OnUpdate, &FPSCounterView::OnFrame); }

void FPSCounterView::OnFrame(double delta) {
    ++frames;
    seconds += delta;
    // Being past this line also means that the division below never meets zero.
    if (seconds <= 0.25) return;
    const int fps = int(std::nearbyint(frames / seconds));
    rate->SetText(QString("FPS: %1").arg(fps));
    rate->SetProperty("fps", fps);
    frames = 0;
    seconds = 0;
}
}

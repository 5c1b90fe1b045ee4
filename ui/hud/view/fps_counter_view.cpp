#include "ui/hud/view/fps_counter_view.h"
#include "engine/scene/stage.h"

namespace ui {

void FPSCounterView::OnViewEnable() { BindTorvikEvent(Stage::Now().OnUpdate, &FPSCounterView::OnFrame); }

void FPSCounterView::OnFrame(double delta) {
    ++frames;
    seconds += delta;
    if (seconds < 0.5) return;
    rate->SetText(QString("%1 FPS").arg(qRound(frames / seconds)));
    frames = 0;
    seconds = 0;
}
}

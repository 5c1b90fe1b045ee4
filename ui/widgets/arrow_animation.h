/*
 * Keeps the wish to play apart from being enabled, so an arrow hidden while it plays starts again
 * when shown.
 */
#pragma once
#include "ui/widgets/tween_animation.h"
#include "ui/widgets/widget_view.h"

namespace ui {

// A hint that wiggles, pauses and wiggles again.
class ArrowAnimation final : public WidgetView<Panel> {
public:
    void PlayAnimation();
    void StopAnimation();

private:
    void PostConstruct() override;
    void OnViewEnable() override;
    void OnViewDisable() override { wiggle->SetInitialState(); }
    // Empty until PostConstruct, which reads its parameters from the item.
    std::optional<TweenAnimation> wiggle;
    bool playing = false;
};
}

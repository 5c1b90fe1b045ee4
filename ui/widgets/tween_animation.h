#pragma once
#include <optional>
#include "engine/canvas/panel.h"

namespace ui {

struct AnimationParameters {
    double duration = 0.4; // of one wiggle, in seconds
    double angle = 0;      // in degrees, to the left first
    double verticalMovement = 0;
    double horizontalMovement = 0;
    double scaling = 1; // at the peak
    int loopsCount = 1;
};

// Wiggles a panel around where it rested before the first wiggle. The panel outlives it.
class TweenAnimation {
public:
    TweenAnimation(Panel& animated, const AnimationParameters& parameters) : panel(animated), animation(parameters) {}
    Tween Trigger();
    // Ends every tween of the panel and puts it back to rest.
    void SetInitialState();

private:
    struct Pose {
        QPointF offset;
        double rotation, scale;
    };
    Panel& panel;
    AnimationParameters animation;
    std::optional<Pose> start;
};

// The app's answers to right and to wrong. Both first complete the panel's tweens, so it always comes back to rest.
Tween bounce(Panel& panel);
Tween shake(Panel& panel);
}

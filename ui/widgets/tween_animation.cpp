/*
 * Moves, turns and scales a panel along curves that start and end at its resting pose. Trigger()
 * stores that pose on its first call and starts a tween whose frames are computed from it, so
 * repeated wiggles do not drift. bounce() and shake() do this with a short-lived TweenAnimation.
 */
#include "ui/widgets/tween_animation.h"
#include <cmath>
#include "engine/scene/stage.h"

namespace ui {

static double wiggleLeg(double from, double to, double f) { return std::lerp(from, to, f * (2 - f)); } // out-quad

// To 1 in a quarter of the time, over to -1 in a half, back in a quarter.
static double wiggleSwing(double f) {
    // Each stretch of time is mapped onto 0 to 1 for its leg: at f = 0.5 the middle leg gets 0.5,
    // eased to 0.75, which gives a swing of -0.5.
    if (f < 0.25) return wiggleLeg(0, 1, f * 4);
    return f < 0.75 ? wiggleLeg(1, -1, f * 2 - 0.5) : wiggleLeg(-1, 0, f * 4 - 3);
}

static double wiggleBump(double f) { return f < 0.5 ? wiggleLeg(0, 1, f * 2) : wiggleLeg(1, 0, f * 2 - 1); }

Tween TweenAnimation::Trigger() {
    if (!start) start = Pose{panel.Offset(), panel.Rotation(), panel.Scale()};
    // Parameters and pose are copied, since the tween may run on after this object is gone, as it
    // does in wiggleFromRest(). Only the panel is held by reference.
    auto show = [&panel = panel, by = animation, rest = *start](double f) {
        double swing = wiggleSwing(f);
        auto offset = panel.Offset();
        // An axis without movement keeps the offset it has now and is not pulled back to rest.
        if (by.horizontalMovement != 0) offset.setX(rest.offset.x() - by.horizontalMovement * swing);
        if (by.verticalMovement != 0) offset.setY(rest.offset.y() - by.verticalMovement * swing);
        panel.SetOffset(offset);
        panel.SetRotation(rest.rotation - by.angle * swing);
        panel.SetScale(rest.scale * std::lerp(1., by.scaling, wiggleBump(f)));
    };
    // Linear, because the legs are eased already.
    return Tween::Run(panel, animation.duration, show).Ease(QEasingCurve::Linear).Loops(animation.loopsCount);
}

void TweenAnimation::SetInitialState() {
    if (!start) return;
    // Tweens end first, or a running one would overwrite the pose on its next frame.
    Stage::Now().tweens.Kill(panel);
    panel.SetOffset(start->offset);
    panel.SetRotation(start->rotation);
    panel.SetScale(start->scale);
}

static Tween wiggleFromRest(Panel& panel, const AnimationParameters& parameters) {
    Stage::Now().tweens.Kill(panel, true);
    return TweenAnimation(panel, parameters).Trigger();
}

Tween bounce(Panel& panel) { return wiggleFromRest(panel, {.duration = 0.3, .scaling = 1.08}); }

Tween shake(Panel& panel) { return wiggleFromRest(panel, {.duration = 0.18, .horizontalMovement = 24, .loopsCount = 2}); }
}

/*
 * Draws a ring and its whole percentage, at once or through a tween, and remembers the value shown
 * so that the next tween starts from there.
 */
#include "ui/widgets/radial_progress_bar_component.h"
#include <cmath>

namespace ui {

void RadialProgressBarComponent::SetPercentageAnimate(double to, double seconds, QEasingCurve ease, std::function<void()> onComplete) {
    if (to == 0 || std::isnan(to)) return SetPercentageImmediate(0, onComplete);
    tween.Kill();
    tween = Tween::Run(Node(), seconds, [=, this, from = percentage](double f) { Show(std::lerp(from, to, f)); });
    tween.Ease(std::move(ease)).OnComplete([=, this] {
        Show(to); // not every curve ends at 1 exactly
        if (onComplete) onComplete();
    });
}

void RadialProgressBarComponent::SetPercentageImmediate(double to, const std::function<void()>& onComplete) {
    // Stopped first, or a running tween would go on to draw over this value.
    tween.Kill();
    Show(std::isnan(to) ? 0 : to);
    if (onComplete) onComplete();
}

void RadialProgressBarComponent::SetColor(Color color) {
    Item().SetProperty("colorName", QString());
    Item().SetColor("color", color);
}

void RadialProgressBarComponent::Show(double value) {
    constexpr double fillAmountOverlap = 0.001;
    constexpr double roundingError = 1e-9; // 0.29 times 100 is a little less than 29
    percentage = value;
    // The ring is filled a little beyond its value, 0.5 to 0.501, but at 0 it has to be empty.
    Item().SetValue(value > 0 ? value + fillAmountOverlap : 0);
    Item().SetProperty("percent", int(std::floor(value * 100 + roundingError)));
}
}

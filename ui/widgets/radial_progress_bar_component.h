#pragma once
#include "ui/widgets/widget_view.h"

namespace ui {

// A ring with its percentage in the middle. Percentages run from 0 to 1; what is not a number counts as 0.
class RadialProgressBarComponent final : public WidgetView<Progress> {
public:
    static constexpr double AnimationDuration = 0.75;
    static constexpr auto AnimationEase = QEasingCurve::InExpo;

    double Percentage() const { return percentage; }
    // 0 is shown at once, and completes inside the call.
    void SetPercentageAnimate(double to, double seconds = AnimationDuration, QEasingCurve ease = AnimationEase,
                              std::function<void()> onComplete = {});
    void SetPercentageImmediate(double to, const std::function<void()>& onComplete = {});
    void SetColor(Color color);
    void SetColor(const QString& themeColor) { Item().SetProperty("colorName", themeColor); }

private:
    void Show(double value);
    double percentage = 0;
    Tween tween;
};
}

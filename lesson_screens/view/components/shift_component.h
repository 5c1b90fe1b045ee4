#pragma once
#include "engine_layer/view.h"

namespace lesson_screens {

enum class ShiftDirection { Up, Down, Right, Left };

// A cover that lies on content while that loads, and then slides away.
class ShiftComponent final : public TorvikView {
public:
    ShiftDirection direction = ShiftDirection::Left;
    double shiftDuration = 0.25;
    QEasingCurve::Type ease = QEasingCurve::InOutSine;

    void Show();
    void Hide(); // at once, when its spinner has not shown yet
    void ShiftContent(Tween::Action onComplete);

private:
    QPointF AwayOffset() const;

    Widget<Panel> content{this, "content"};
    Tween shift;
    bool isShown = false;
    double shownAt = -1;
};
}

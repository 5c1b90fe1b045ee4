/*
 * Turns each change of the toggle into a tween of its openness, reported through OnScaleStart,
 * OnScale and OnScaleEnd.
 */
#include "ui/widgets/expandable_toggle.h"
#include <cmath>
#include "engine/canvas/input.h"

namespace ui {

void ExpandableToggle::OnViewStart() { BindTorvikEvent(Item().OnValueChanged, &ExpandableToggle::OnToggleValueChanged); }

void ExpandableToggle::SetIsOnAtOnce(bool on) {
    SetIsOn(on);
    tween.Kill(true);
}

void ExpandableToggle::OnToggleValueChanged(bool on) {
    Input::IgnoreSecondTap();
    double to = on ? 1 : 0;
    // A change halfway starts from where the running tween stands, and takes less time: closing
    // from 0.4 lasts 0.4 of scaleDuration. At rest it starts from the opposite end.
    double from = tween.IsActive() ? Number("passing") : 1 - to;
    tween.Kill();
    Item().SetProperty("passing", from);
    tween = Tween::Run(Node(), Number("scaleDuration") * std::abs(to - from), [=, this](double f) {
        double openness = std::lerp(from, to, f);
        Item().SetProperty("passing", openness);
        OnScale(this, openness);
    });
    tween.OnComplete([this] {
        // -1 lies outside 0 to 1 and tells the item that nothing is moving.
        Item().SetProperty("passing", -1);
        OnScaleEnd(this);
    });
    OnScaleStart(this);
}
}

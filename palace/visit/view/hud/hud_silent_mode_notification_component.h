#pragma once
#include "ui/widgets/widget_view.h"

namespace palace {

// Slides in from above the screen, hangs there for a while, and slides back.
class HUDSilentModeNotificationComponent final : public ui::WidgetView<Panel> {
public:
    void AdjustContent(bool silentModeOn);

    // Does nothing while it is up.
    void Show(const OptionalCallback<>& onStart, const OptionalCallback<>& onComplete, double initialDelay, double hangTime);

private:
    static constexpr double MoveTime = 0.3;

    bool KeepsNames() const override { return true; }

    Widget<Panel> notice{this, "notice"};
    Widget<Label> text{this, "text"};
    Tween sequence;
};
}

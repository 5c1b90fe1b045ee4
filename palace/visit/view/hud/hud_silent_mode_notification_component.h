#pragma once
#include "ui/widgets/widget_view.h"

namespace palace {

// Slides in from above the screen, hangs there for a while, and slides back.
class HUDSilentModeNotificationComponent final : public ui::WidgetView<Panel> {
public:
    void AdjustContent(bool silentModeOn) {
        text->SetText(silentModeOn ? "Silent Mode On" : "Silent Mode Off");
        Item().SetProperty("silent", silentModeOn);
    }

    // Does nothing while it is up.
    void Show(const OptionalCallback<>& onStart, const OptionalCallback<>& onComplete, double initialDelay, double hangTime) {
        if (sequence.IsActive()) return;
        notice->SetActive(true);
        onStart();
        sequence = Tween::Sequence(Node())
                       .AppendInterval(initialDelay)
                       .Append(notice->MoveOffset({0, Number("way")}, MoveTime).Ease(QEasingCurve::OutCubic))
                       .AppendInterval(hangTime)
                       .Append(notice->MoveOffset({}, MoveTime).Ease(QEasingCurve::InCubic));
        sequence.OnComplete([this, onComplete] {
            sequence = {};
            notice->SetActive(false);
            onComplete();
        });
    }

private:
    static constexpr double MoveTime = 0.3;

    bool KeepsNames() const override { return true; }

    Widget<Panel> notice{this, "notice"};
    Widget<Label> text{this, "text"};
    Tween sequence;
};
}

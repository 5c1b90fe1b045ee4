/*
 * Sets the notice's text and runs its slide in, wait and slide out as one tween sequence.
 */
#include "palace/visit/view/hud/hud_silent_mode_notification_component.h"

namespace palace {

void HUDSilentModeNotificationComponent::AdjustContent(bool silentModeOn) {
    text->SetText(silentModeOn ? "Silent Mode On" : "Silent Mode Off");
    Item().SetProperty("silent", silentModeOn);
}

void HUDSilentModeNotificationComponent::Show(const OptionalCallback<>& onStart, const OptionalCallback<>& onComplete, double initialDelay,
                                              double hangTime) {
    // A call that comes too early is dropped with both its callbacks.
    if (sequence.IsActive()) return;
    notice->SetActive(true);
    // Runs before the initial delay, not when the notice begins to move.
    onStart();
    sequence = Tween::Sequence(Node())
                   .AppendInterval(initialDelay)
                   .Append(notice->MoveOffset({0, Number("way")}, MoveTime).Ease(QEasingCurve::OutCubic))
                   .AppendInterval(hangTime)
                   .Append(notice->MoveOffset({}, MoveTime).Ease(QEasingCurve::InCubic));
    // The callback is copied, as the caller's reference may be gone by then.
    sequence.OnComplete([this, onComplete] {
        // Cleared before onComplete, which may therefore call Show again.
        sequence = {};
        notice->SetActive(false);
        onComplete();
    });
}
}

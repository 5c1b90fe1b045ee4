#include "ui/popups/popup_view.h"

namespace ui {

void PopupView::OnViewEnable() { Play(true, &PopupView::Shown); }
void PopupView::OnViewDisable() {
    animation.OnEnd({});
    animation.Kill();
    blocker->SetActive(false);
}
void PopupView::Close() {
    if (!InputBlocked()) Play(false, &PopupView::Hidden);
}
void PopupView::Play(bool show, void (PopupView::*then)()) {
    animation = Animate(show);
    if (!animation.IsActive()) return (this->*then)();
    blocker->SetActive(true);
    animation.OnEnd([this, then] {
        animation = {};
        blocker->SetActive(false);
        (this->*then)();
    });
}
Tween PopupView::Animate(bool show) {
    double height = content->Size().height();
    switch (AnimationKind()) {
        case PopupAnimation::Scale:
            content->SetScale(show ? 0.75 : 1);
            return show ? content->ScaleTo(1, 0.12).Ease(QEasingCurve::OutBack) : content->ScaleTo(0.9, 0.05).Ease(QEasingCurve::OutSine);
        case PopupAnimation::SlideTop:
            height = -height;
            [[fallthrough]];
        case PopupAnimation::SlideBottom:
            if (show) content->SetOffset({0, height});
            return show ? content->MoveOffset({}, 0.3).Ease(QEasingCurve::OutCirc)
                        : content->MoveOffset({0, height}, 0.15).Ease(QEasingCurve::InBack);
        default:
            return {};
    }
}
void PopupView::Shown() {
    OnShownHandler();
    Dispatch(OnShown);
}
void PopupView::Hidden() {
    OnHiddenHandler();
    Dispatch(OnHidden);
    PopupController->Close(*Popup, true);
}
}

#include "ui/screens/screen_view.h"
#include <stdexcept>

namespace ui {

Transition Invert(Transition t) {
    switch (t) {
        case Transition::NoAnimation:
            return t;
        case Transition::BottomToTop:
            return Transition::TopToBottom;
        case Transition::RightToLeft:
            return Transition::LeftToRight;
        case Transition::TopToBottom:
            return Transition::BottomToTop;
        case Transition::LeftToRight:
            return Transition::RightToLeft;
        default:
            throw std::out_of_range("transition " + std::to_string(int(t)) + " has no way back");
    }
}

void ScreenViewBase::PlayTransition(Transition transition, TransitionKind kind) {
    transitionTween.Kill(true);
    ResetTweenProperties();
    if (transition == Transition::NoAnimation) return;
    auto tween = kind == TransitionKind::Appear ? PlayShowTween(transition) : PlayHideTween(transition);
    if (!tween.IsActive()) return;
    transitionKind = kind;
    transitionTween = tween;
    transitionTween.OnEnd([this] { FinishTransition(); }); // also when the screen is switched off meanwhile
    Dispatch(TransitionStart, this, kind);
}
void ScreenViewBase::FinishTransition() {
    transitionTween = {};
    Dispatch(TransitionEnd, this, transitionKind);
}
void ScreenViewBase::PreDestroy() {
    transitionTween.OnEnd({});
    transitionTween.Kill();
}

// Where a screen stands that has yet to come this way; it leaves to the other side.
static QPointF startOf(const Panel& screen, Transition transition) {
    auto size = screen.Size();
    switch (transition) {
        case Transition::BottomToTop:
            return {0, size.height()};
        case Transition::RightToLeft:
            return {size.width(), 0};
        case Transition::TopToBottom:
            return {0, -size.height()};
        case Transition::LeftToRight:
            return {-size.width(), 0};
        default:
            return {};
    }
}
Tween ScreenViewCanvas::PlayShowTween(Transition transition) {
    if (showTransitionDurationSeconds <= 0) return {};
    Content().SetOffset(startOf(Content(), transition));
    return Content().MoveOffset({}, showTransitionDurationSeconds).Ease(QEasingCurve::InOutSine);
}
Tween ScreenViewCanvas::PlayHideTween(Transition transition) {
    if (hideTransitionDurationSeconds <= 0 || transition == Transition::Custom) return {};
    return Content().MoveOffset(-startOf(Content(), transition), hideTransitionDurationSeconds).Ease(QEasingCurve::InOutSine);
}
}

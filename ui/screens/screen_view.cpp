/*
 * Plays a screen's coming and going. PlayTransition kills the tween of the last transition, sends
 * TransitionStart and asks the subclass for a new tween; FinishTransition sends TransitionEnd,
 * when that tween ends or at once if there is none. The canvas view slides its rect by an offset,
 * which is reset once the screen has come in or is disabled.
 */
#include "ui/screens/screen_view.h"
#include <stdexcept>
#include "engine/canvas/input.h"
#include "engine/scene/stage.h"
#include "engine/sound/audio_listener.h"

namespace ui {

void ScreenViewBase::PlayTransition(Transition transition, TransitionKind kind) {
    // FinishTransition reads transitionKind, so the old tween has to go before the kind is
    // changed.
    transitionTween.Kill(true);
    Input::IgnoreSecondTap();
    bool appears = kind == TransitionKind::Appear;
    // Stands before the early return, so the listener is switched without an animation too.
    if (auto* listener = ManageAudioListener() ? AudioListener::Below(Node()) : nullptr) listener->SetEnabled(appears);
    if (transition == Transition::NoAnimation || !CheckTweenAvailable(transition, kind)) return;

    transitionKind = kind;
    SetSliding(true);
    Dispatch(TransitionStart, this, kind);
    Stage::Guard("screen transition", [&] { transitionTween = appears ? PlayShowTween(transition) : PlayHideTween(transition); });
    if (transitionTween.IsActive())
        transitionTween.OnEnd({this, &ScreenViewBase::FinishTransition});
    else
        FinishTransition();
}

void ScreenViewBase::SetSliding(bool on) {
    if (Rect().Property("sliding").isValid()) Rect().SetProperty("sliding", on);
}

void ScreenViewBase::FinishTransition() {
    SetSliding(false);
    // Read before the dispatch, as a listener may start another transition and change the kind.
    bool appeared = transitionKind == TransitionKind::Appear;
    Dispatch(TransitionEnd, this, transitionKind);
    // A screen that has left stays out of sight until it is switched off; the other one may still be moving. And whoever
    // heard the end may have started the next transition already.
    if (appeared && HasNode() && !InTransition()) ResetTweenProperties();
}

void ScreenViewBase::OnDisable() {
    TorvikView::OnDisable();
    transitionTween.Kill(true);
    if (Initialized()) ResetTweenProperties();
}

bool ScreenViewCanvas::CheckTweenAvailable(Transition, TransitionKind kind) const {
    // A duration of zero means no transition at all, so neither start nor end is sent.
    return (kind == TransitionKind::Appear ? showTransitionDurationSeconds : hideTransitionDurationSeconds) > 0;
}

// Where a screen stands that has yet to come this way; it leaves to the other side.
QPointF ScreenViewCanvas::StartOffset(Transition transition) const {
    // With a width of 800, RightToLeft gives x = 800: a show slides from 800 to 0, a hide from 0
    // to -800.
    auto distance = SlideDistance();
    switch (transition) {
        case Transition::BottomToTop:
            return {0, distance.height()};
        case Transition::RightToLeft:
            return {distance.width(), 0};
        case Transition::TopToBottom:
            return {0, -distance.height()};
        case Transition::LeftToRight:
            return {-distance.width(), 0};
        case Transition::NoAnimation:
        case Transition::Custom:
            return {};
        default:
            throw std::out_of_range("transition " + std::to_string(int(transition)) + " has no direction");
    }
}

Tween ScreenViewCanvas::PlayShowTween(Transition transition) {
    Rect().SetOffset(StartOffset(transition));
    return Rect().MoveOffset({}, showTransitionDurationSeconds).Ease(Ease);
}

Tween ScreenViewCanvas::PlayHideTween(Transition transition) {
    // Custom has a zero offset, so a slide would only take time; the empty tween ends the hide at
    // once.
    if (transition == Transition::Custom) return {};
    return Rect().MoveOffset(-StartOffset(transition), hideTransitionDurationSeconds).Ease(Ease);
}

ScreenViewScene::ScreenViewScene() {
    // In seconds, ten times the canvas default of 0.25.
    showTransitionDurationSeconds = hideTransitionDurationSeconds = 2.5;
    Ease = QEasingCurve::OutQuad;
}
}

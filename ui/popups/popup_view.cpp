#include "ui/popups/popup_view.h"
#include "engine/canvas/input.h"
#include "engine/scene/stage.h"

namespace ui {

void PopupView::OnEnable() {
    if (!Initialized()) return;
    state = State::Enabling;
    // The mediator first, so that it has filled the content and hears OnShown.
    Stage::Guard("popup", [&] { TorvikView::OnEnable(); });
    if (state != State::Enabling) return; // it has closed the popup
    state = State::Showing;
    Play(animationObject ? animationObject->AnimateShow(*content) : Tween(), &PopupView::Shown);
}

void PopupView::OnDisable() {
    state = State::Off;
    TorvikView::OnDisable();
    animation.Kill(true);
}

void PopupView::Close() {
    if (state == State::Showing) // it is shown first, for whoever waits for that
        animation.OnEnd({this, [this] {
                             Shown();
                             Close();
                         }});
    if (state == State::Off || InputBlocked()) return;
    state = State::Hiding;
    Play(animationObject ? animationObject->AnimateHide(*content) : Tween(), &PopupView::Hidden);
}

void PopupView::Play(Tween tween, void (PopupView::*then)()) {
    animation = tween;
    if (!animation.IsActive()) return (this->*then)();
    raycastBlocker->SetActive(true);
    animation.OnEnd({this, then});
}

void PopupView::Shown() {
    if (state == State::Showing) state = State::Shown;
    Input::IgnoreSecondTap(); // only now: it may have waited unseen
    raycastBlocker->SetActive(false);
    OnShownHandler();
    Dispatch(OnShown);
}

void PopupView::Hidden() {
    Input::IgnoreSecondTap();
    Stage::Guard("popup", [&] {
        OnHiddenHandler();
        Dispatch(OnHidden);
    });
    const Callback<> leave(this, [this] {
        if (state != State::Off) PopupController->Close(*popup, true); // off: a forced close has overtaken this one
    });
    // What has moved stays until the frame that opens the next one: the page would flash up between the two.
    animationObject ? Stage::Post(leave) : leave();
}
}

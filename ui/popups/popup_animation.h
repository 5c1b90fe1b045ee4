/*
 * Describes how popup content appears and disappears, as one interface with a scaling and a
 * sliding form. Each object holds only its settings, and its const methods return a tween for the
 * panel they are given. The two edge variants differ in nothing but the sign they pass to the
 * slide.
 */
#pragma once
#include "engine/canvas/panel.h"

namespace ui {

// How a popup's content comes and goes.
struct PopupAnimation {
    // Virtual, so an animation can be deleted through a pointer to this base.
    virtual ~PopupAnimation() = default;
    virtual Tween AnimateShow(Panel& content) const = 0;
    virtual Tween AnimateHide(Panel& content) const = 0;
};

struct PopupAnimationScale final : PopupAnimation {
    double showScaleFrom = 0.75, showScaleTo = 1, showDuration = 0.12;
    double hideScaleFrom = 1, hideScaleTo = 0.9, hideDuration = 0.05;
    // OutBack overshoots, so the content grows a little beyond 1 before it settles there.
    QEasingCurve::Type showEasing = QEasingCurve::OutBack, hideEasing = QEasingCurve::OutSine;
    Tween AnimateShow(Panel& content) const override;
    Tween AnimateHide(Panel& content) const override;
};

// For content that stands at an edge of the screen: moves it by its own height.
struct PopupAnimationSlide : PopupAnimation {
    double showDuration = 0.3, hideDuration = 0.15;
    QEasingCurve::Type showEasing = QEasingCurve::OutCirc, hideEasing = QEasingCurve::InBack;
    Tween AnimateShow(Panel& content) const override;
    Tween AnimateHide(Panel& content) const override;

protected:
    explicit PopupAnimationSlide(double direction) : outwards(direction) {}

private:
    // Multiplies the height: 1 puts hidden content of height 400 at offset 400, and -1 at -400.
    double outwards;
};

struct PopupAnimationSlideBottom final : PopupAnimationSlide {
    PopupAnimationSlideBottom() : PopupAnimationSlide(1) {}
};

struct PopupAnimationSlideTop final : PopupAnimationSlide {
    PopupAnimationSlideTop() : PopupAnimationSlide(-1) {}
};
}

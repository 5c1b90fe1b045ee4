/*
 * Turns the durations, scales and directions of the popup animations into tweens on the content
 * panel.
 */
#include "ui/popups/popup_animation.h"

namespace ui {

Tween PopupAnimationScale::AnimateShow(Panel& content) const {
    // Sets the start by hand, so the tween does not depend on the scale that an earlier animation
    // left.
    content.SetScale(showScaleFrom);
    return content.ScaleTo(showScaleTo, showDuration).Ease(showEasing);
}

Tween PopupAnimationScale::AnimateHide(Panel& content) const {
    content.SetScale(hideScaleFrom);
    return content.ScaleTo(hideScaleTo, hideDuration).Ease(hideEasing);
}

Tween PopupAnimationSlide::AnimateShow(Panel& content) const {
    // The content waits far outside until it is laid out and knows its height.
    constexpr double farOutside = 10000, layoutSeconds = 0.1;
    content.SetOffset({0, farOutside});
    auto move = [&content, direction = outwards](double progress) {
        // The height is read at each step, since it is known only after layout. With height 400
        // and direction 1, progress 0.25 gives 300, and progress 1 gives 0.
        content.SetOffset({0, direction * content.Size().height() * (1 - progress)});
    };
    return Tween::Run(content, showDuration, move).Ease(showEasing).Delay(layoutSeconds);
}

Tween PopupAnimationSlide::AnimateHide(Panel& content) const {
    return content.MoveOffset({0, outwards * content.Size().height()}, hideDuration).Ease(hideEasing);
}
}

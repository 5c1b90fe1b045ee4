#pragma once
#include "ui/widgets/button_view.h"

namespace ui {

// The base of a button with a looping animation. Playing and stopping take effect when it is next enabled.
class ButtonAnimated : public ButtonView {
public:
    bool AnimationEnabled() const { return animationEnabled; }
    void PlayAnimation() { animationEnabled = true; }
    void StopAnimation() { animationEnabled = false; }

protected:
    virtual void PlayAnimationImpl() = 0;
    virtual void StopAnimationImpl() = 0;

    void OnViewEnable() override {
        if (animationEnabled) PlayAnimationImpl();
    }

    void OnViewDisable() override { StopAnimationImpl(); }

private:
    bool animationEnabled = false;
};
}

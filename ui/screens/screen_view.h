#pragma once
#include "framework/engine_layer/view.h"
#include "ui/screens/transition.h"

namespace ui {

// The view of a full screen: plays its coming and going, and tells of both.
class ScreenViewBase : public TorvikViewDispatcher {
public:
    inline static constexpr Event<ScreenViewBase*, TransitionKind> TransitionStart{type<ScreenViewBase>, "TransitionStart"};
    inline static constexpr Event<ScreenViewBase*, TransitionKind> TransitionEnd{type<ScreenViewBase>, "TransitionEnd"};
    std::shared_ptr<ScreenInfo> Info; // from its first show on
    // While it moves, its mediator ignores the back key.
    bool InTransition() const { return transitionTween.IsActive(); }
    void PlayTransition(Transition transition, TransitionKind kind);
    bool IsLive() const { return Initialized() && Enabled(); }

protected:
    Panel& Content() const { return dynamic_cast<Panel&>(Node()); }
    // The movement, or one that is not active: then nothing moves, and nothing is told.
    virtual Tween PlayShowTween(Transition transition) = 0;
    virtual Tween PlayHideTween(Transition transition) = 0;
    virtual void ResetTweenProperties() {}
    void PreDestroy() override;

private:
    void FinishTransition();
    Tween transitionTween;
    TransitionKind transitionKind = TransitionKind::Appear;
};

// Slides over the canvas.
class ScreenViewCanvas : public ScreenViewBase {
protected:
    double showTransitionDurationSeconds = 0.25, hideTransitionDurationSeconds = 0.25;
    Tween PlayShowTween(Transition transition) override;
    Tween PlayHideTween(Transition transition) override;
    void ResetTweenProperties() override { Content().SetOffset({}); }
};

class ScreenViewCanvasNoAnimation : public ScreenViewBase {
    Tween PlayShowTween(Transition) override { return {}; }
    Tween PlayHideTween(Transition) override { return {}; }
};
}

#pragma once
#include "engine_layer/view.h"
#include "ui/screens/screen_info.h"

namespace ui {

// The view of a full screen: plays its coming and going, and tells of both.
class ScreenViewBase : public TorvikViewDispatcher {
public:
    // Each start is followed by an end, whatever happens between them.
    inline static constexpr Event<ScreenViewBase*, TransitionKind> TransitionStart{type<ScreenViewBase>, "TransitionStart"};
    inline static constexpr Event<ScreenViewBase*, TransitionKind> TransitionEnd{type<ScreenViewBase>, "TransitionEnd"};
    // For the screen's back button: a ScreenMediator takes it like the back key.
    inline static constexpr Event<> OnBack{type<ScreenViewBase>, "OnBack"};

    std::shared_ptr<ScreenInfo> Info; // set before it is first enabled
    bool InTransition() const { return transitionTween.IsActive(); }
    void PlayTransition(Transition transition, TransitionKind kind);

protected:
    Panel& Rect() const { return dynamic_cast<Panel&>(Node()); }
    // Whether an audio listener in this screen is switched on and off with it.
    virtual bool ManageAudioListener() const { return true; }
    virtual bool CheckTweenAvailable(Transition transition, TransitionKind kind) const = 0;
    // The movement; an empty Tween ends the transition at once. Its OnEnd is taken, its OnComplete is free.
    virtual Tween PlayShowTween(Transition transition) = 0;
    virtual Tween PlayHideTween(Transition transition) = 0;
    // Undoes what the tweens did.
    virtual void ResetTweenProperties() {}

private:
    void OnDisable() final;
    void SetSliding(bool on);
    void FinishTransition();
    Tween transitionTween;
    TransitionKind transitionKind = TransitionKind::Appear;
};

// Slides over the canvas.
class ScreenViewCanvas : public ScreenViewBase {
protected:
    double showTransitionDurationSeconds = 0.25;
    double hideTransitionDurationSeconds = 0.25;
    QEasingCurve::Type Ease = QEasingCurve::InOutSine;
    virtual QSizeF SlideDistance() const { return Rect().Size(); }
    bool CheckTweenAvailable(Transition transition, TransitionKind kind) const override;
    Tween PlayShowTween(Transition transition) override;
    Tween PlayHideTween(Transition transition) override;
    void ResetTweenProperties() override { Rect().SetOffset({}); }

private:
    QPointF StartOffset(Transition transition) const;
};

// Is there at once, and gone at once.
class ScreenViewCanvasNoAnimation : public ScreenViewBase {
    bool CheckTweenAvailable(Transition, TransitionKind) const override { return false; }
    Tween PlayShowTween(Transition) override { return {}; }
    Tween PlayHideTween(Transition) override { return {}; }
};

// Stands in a scene and drifts through it, slowly and by distances of its own.
class ScreenViewScene : public ScreenViewCanvas {
protected:
    ScreenViewScene();
    double offsetForXAnimation = 0;
    double offsetForYAnimation = 0;
    QSizeF SlideDistance() const override { return {offsetForXAnimation, offsetForYAnimation}; }
};
}

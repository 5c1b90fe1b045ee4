#pragma once
#include "engine_layer/view.h"
#include "ui/popups/popup_animation.h"
#include "ui/popups/popup_controller.h"

namespace ui {

// The view of a popup. Its template is made of the kit's PopupFrame, which has the content that moves and the blocker
// that catches touches while it does. Its OnViewEnable and OnViewDisable need to call nothing of this base.
class PopupView : public TorvikViewDispatcher {
public:
    inline static constexpr Event<> OnShown{type<PopupView>, "OnShown"};
    inline static constexpr Event<> OnHidden{type<PopupView>, "OnHidden"}; // just before it is gone
    // For the popup's close button: a PopupMediator maps it.
    inline static constexpr Event<> OnClose{type<PopupView>, "OnClose"};

    void SetUp(const PopupBase& shown) { popup = &shown; }
    const PopupBase* Popup() const { return popup; }
    // With its animation, and not before it is shown.
    void Close();
    bool InputBlocked() const { return state == State::Showing || state == State::Hiding; }

protected:
    // A subclass's constructor may set another, or none.
    std::unique_ptr<PopupAnimation> animationObject = std::make_unique<PopupAnimationScale>();
    Panel& Content() const { return *content; }
    virtual void OnShownHandler() {}
    virtual void OnHiddenHandler() {}

private:
    enum class State { Off, Enabling, Showing, Shown, Hiding };
    void OnEnable() final;
    void OnDisable() final;
    void Play(Tween tween, void (PopupView::*then)());
    void Shown();
    void Hidden();

    Inject<IPopupController> PopupController{this};
    Widget<Panel> content{this, "content"};
    Widget<Panel> raycastBlocker{this, "blocker"};
    const PopupBase* popup = nullptr;
    State state = State::Off;
    Tween animation;
};
}

#pragma once
#include "framework/engine_layer/view.h"
#include "ui/popups/popup_controller.h"

namespace ui {

// The view of a popup. Its template is made of the kit's PopupFrame, which has the content that moves and the blocker
// that catches touches while it does.
class PopupView : public TorvikViewDispatcher {
public:
    inline static constexpr Event<> OnShown{type<PopupView>, "OnShown"};
    inline static constexpr Event<> OnHidden{type<PopupView>, "OnHidden"}; // just before it is gone
    const PopupBase* Popup = nullptr;
    void Close(); // with its animation
    bool InputBlocked() const { return animation.IsActive(); }

protected:
    enum class PopupAnimation { None, Scale, SlideBottom, SlideTop };
    virtual PopupAnimation AnimationKind() const { return PopupAnimation::Scale; }
    virtual void OnShownHandler() {}
    virtual void OnHiddenHandler() {}
    void OnViewEnable() override;
    void OnViewDisable() override;

private:
    void Play(bool show, void (PopupView::*then)());
    Tween Animate(bool show);
    void Shown();
    void Hidden();
    Inject<IPopupController> PopupController{this};
    Widget<Panel> content{this, "content"};
    Widget<Panel> blocker{this, "blocker"};
    Tween animation;
};
}

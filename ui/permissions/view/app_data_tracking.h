/*
 * Shows a screen with a single button and passes its click on to the tracking controller. The view
 * turns the click into OnContinue, and the mediator answers that with the loading state and then
 * the request. The mediator neither waits for the answer nor closes the screen itself.
 */
#pragma once
#include "services/app_transparency/app_transparency_controller.h"
#include "ui/screens/screen_mediator.h"
#include "ui/widgets/button_with_loading_state.h"

namespace ui {

// Explains the system's question about tracking. The start-up goes on when that is answered.
class AppDataTrackingView final : public ScreenViewCanvas {
public:
    inline static constexpr Event<> OnContinue{type<AppDataTrackingView>, "OnContinue"};
    void ShowLoading() { continueButton->SetLoadingState(); }

private:
    void OnViewEnable() override { BindTorvikEvent(continueButton->onClick, OnContinue); }
    // Pairs with the binding made at each enable; if it stayed, enabling the view again would bind
    // the button twice.
    void OnViewDisable() override { UnbindAllTorvikEvents(); }

    Widget<ButtonWithLoadingState> continueButton{this, "continue"};
};

class AppDataTrackingMediator final : public ScreenMediator<AppDataTrackingView> {
    void OnViewEnable() override {
        EventMap->Map(*View, AppDataTrackingView::OnContinue, this, [this] {
            View->ShowLoading();
            AppTransparencyController->RequestAuthorization();
        });
    }

    Inject<services::IAppTransparencyController> AppTransparencyController{this};
};
}

/*
 * Declares the rating popup, its mediator and the popup that announces the reward. The views turn
 * clicks into events, and the mediator passes the request to the controller and waits for its
 * outcome.
 */
#pragma once
#include "learning/rate_app/rate_app_controller.h"
#include "learning/rate_app/rate_app_group.h"
#include "services/config/config_controller.h"
#include "ui/popups/popup_mediator.h"

namespace learning {

// Cancel closes the popup directly, while the rate button only raises OnRateAppClick, so the card
// is still there when the review ends.
class RateAppPopupView final : public ui::PopupView {
public:
    inline static constexpr Event<> OnRateAppClick{type<RateAppPopupView>, "OnRateAppClick"};
    void SetContent(const RateAppGroup::Content& content) { rateAppGroup->SetContent(content); }

private:
    Widget<RateAppGroup> rateAppGroup{this, "rateAppGroup"};
    Widget<Button> cancelButton{this, "cancelButton"};
    void PostConstruct() override;
};

// Stays open until the review has ended.
class RateAppPopupMediator final : public ui::PopupMediator<RateAppPopupView> {
    // Given by whoever opens the popup, and handed on with the review request.
    Inject<RateAppContext> Context{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<IRateAppController> RateAppController{this};
    Inject<accounts::ISupportController> SupportController{this};
    bool isHidden = false; // by the review's panel: then it goes at once, or its card would jump up again
    void OnViewEnable() override;
};

class RateAppSuccessPopupView final : public ui::PopupView {
    Inject<services::IConfigController> ConfigController{this};
    Widget<Label> title{this, "title"};
    Widget<Button> closeButton{this, "closeButton"};
    void PostConstruct() override { BindTorvikEvent(closeButton->OnClick, OnClose); }
    void OnViewEnable() override;
};
}

/*
 * Shows the onboarding as a pager with one page per configured step. Page components signal their
 * button presses to the view, the view dispatches events to its mediator, and the mediator is the
 * part that talks to the controller and the config.
 */
#pragma once
#include "onboarding/app_onboarding/app_onboarding_controller.h"
#include "services/config/config_controller.h"
#include "ui/screens/screen_mediator.h"
#include "ui/widgets/button_with_loading_state.h"
#include "ui/widgets/pager_component.h"

namespace onboarding {

// One page: a picture, a few words and its buttons.
class AppOnboardingStepComponent final : public TorvikViewDispatcher {
public:
    void SetInfo(const records::OnboardingStep& step);
    // A place without a button makes at throw std::out_of_range.
    void SetLoadingState(int buttonIndex) { buttons.at(buttonIndex)->SetLoadingState(); }
    Signal<records::OnboardingButtonAction, int> onButtonAction; // with the button's place

private:
    Widget<Label> textTitle{this, "textTitle"};
    Widget<Label> textDescription{this, "textDescription"};
    Widget<Panel> layoutButtons{this, "layoutButtons"};
    // Not owned here; a button's index matches its place in the step's Buttons.
    std::vector<ui::ButtonWithLoadingState*> buttons;
};

// From a button that ends the onboarding on, it waits to be replaced and takes no more input.
class AppOnboardingScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<int> OnStepShown{type<AppOnboardingScreenView>, "OnStepShown"};
    inline static constexpr Event<> OnComplete{type<AppOnboardingScreenView>, "OnComplete"};
    inline static constexpr Event<bool> OnSkip{type<AppOnboardingScreenView>, "OnSkip"}; // whether to the log-in

    // Has to come before AddPages gets past its first wait, or the loop finds no steps and ends
    // without a page.
    void Initialize(const std::vector<records::OnboardingStep>& steps, AppOnboardingScreenMode mode);

private:
    void OnViewEnable() override {
        StartCoroutine([this] { return AddPages(); });
    }
    void AddPage(const records::OnboardingStep& step);
    Routine AddPages();
    void OnButtonAction(int page, records::OnboardingButtonAction action, int buttonIndex);

    Widget<ui::PagerComponent> pager{this, "pager"};
    Widget<Panel> inputBlocker{this, "inputBlocker"};
    // Grows up to the size of steps as AddPages runs; index i belongs to step i.
    std::vector<AppOnboardingStepComponent*> pages;
    std::vector<records::OnboardingStep> steps;
    int firstShown = 0;
    // Starts outside the range, so that a first report of page 0 counts as a change and is passed
    // on.
    int currentPage = -1;
};

class AppOnboardingScreenMediator final : public ui::ScreenMediator<AppOnboardingScreenView> {
    Inject<AppOnboardingScreenMode> Context{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<IAppOnboardingController> AppOnboardingController{this};

    void PostConstruct() override { View->Initialize(ConfigController->Config().AppOnboarding.Steps, *Context); }
    void OnViewEnable() override;
};
}

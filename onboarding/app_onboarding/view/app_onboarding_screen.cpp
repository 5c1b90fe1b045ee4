/*
 * Builds the onboarding pages from the config and carries button presses out to the controller.
 * The mediator supplies the steps through Initialize, a coroutine adds the pages over time, and a
 * page's signal reaches OnButtonAction with the page's place. From there it either turns the page
 * or dispatches an event that the mediator passes to Complete or Skip.
 */
#include "onboarding/app_onboarding/view/app_onboarding_screen.h"
#include "onboarding/app_onboarding/app_onboarding_screen_event.h"
#include "ui/reuse_children.h"

namespace onboarding {

void AppOnboardingStepComponent::SetInfo(const records::OnboardingStep& step) {
    dynamic_cast<Panel&>(Node()).SetProperty("picture", int(step.Picture));
    textTitle->SetText(step.Title);
    textDescription->SetText(step.Description);
    // Drops the handlers of an earlier SetInfo; a button kept from that call would otherwise also
    // run its old action.
    UnbindAllTorvikEvents();
    buttons = ui::reuseChildren<ui::ButtonWithLoadingState>(*layoutButtons, "AppOnboardingButton", step.Buttons.size());
    for (int i = 0; i < int(buttons.size()); ++i) {
        const records::OnboardingButton& info = step.Buttons[i];
        buttons[i]->SetLabel(info.Label);
        buttons[i]->Item().SetProperty("filled", info.Type == records::OnboardingButtonType::BlueWithArrow);
        BindTorvikEvent(buttons[i]->onClick, [this, action = info.Action, i] { onButtonAction(action, i); });
    }
}

void AppOnboardingScreenView::Initialize(const std::vector<records::OnboardingStep>& s, AppOnboardingScreenMode mode) {
    steps = s;
    // With 4 steps LastStep gives 3, the other modes 0.
    firstShown = mode == AppOnboardingScreenMode::LastStep ? std::ssize(steps) - 1 : 0;
    // Told as the slide begins: whoever is in a hurry ends it early. A swipe that springs back tells of its page again.
    BindTorvikEvent(pager->TabChanged, [this](int index) {
        if (std::exchange(currentPage, index) != index) Dispatch(OnStepShown, index);
    });
}

void AppOnboardingScreenView::AddPage(const records::OnboardingStep& step) {
    Panel& tab = ui::makeChild(pager->Item(), "AppOnboardingStepComponent");
    pager->AddTab(tab);
    auto* page = tab.GetAwake<AppOnboardingStepComponent>();
    page->SetInfo(step);
    // The size is read before push_back, so it is this page's own place: the third page gets 2.
    BindTorvikEvent(page->onButtonAction, [this, index = int(pages.size())](records::OnboardingButtonAction action, int button) {
        OnButtonAction(index, action, button);
    });
    pages.push_back(page);
}

Routine AppOnboardingScreenView::AddPages() {
    co_await NextFrame(); // this one has made the screen
    for (; pages.size() < steps.size(); co_await SpareTime()) {
        AddPage(steps[pages.size()]);
        // True once, when the wanted page has just been added: with firstShown 3, at the fourth
        // page.
        if (std::ssize(pages) == firstShown + 1) pager->SwitchTabImmediately(firstShown);
    }
}

void AppOnboardingScreenView::OnButtonAction(int page, records::OnboardingButtonAction action, int buttonIndex) {
    using enum records::OnboardingButtonAction;
    if (inputBlocker->IsActiveSelf()) return; // keys get past it
    // With 3 steps, Continue on page 1 turns to page 2; on page 2 the test fails, as 3 < 3 is
    // false, and the onboarding completes.
    if (action == Continue && page + 1 < int(steps.size())) return pager->SwitchTab(page + 1);
    pages[page]->SetLoadingState(buttonIndex);
    inputBlocker->SetActive(true);
    // Anything but Continue is a skip here, and only SkipToLogin sends true.
    if (action == Continue)
        Dispatch(OnComplete);
    else
        Dispatch(OnSkip, action == SkipToLogin);
}

void AppOnboardingScreenMediator::OnViewEnable() {
    EventMap->Map(*View, AppOnboardingScreenView::OnStepShown, this,
                  [this](int index) { EventMap->Dispatch(AppOnboardingScreenEvent::StepShown, index); });
    EventMap->Map(*View, AppOnboardingScreenView::OnComplete, this, [this] { AppOnboardingController->Complete(); });
    EventMap->Map(*View, AppOnboardingScreenView::OnSkip, this, [this](bool toLogin) { AppOnboardingController->Skip(toLogin); });
}
}

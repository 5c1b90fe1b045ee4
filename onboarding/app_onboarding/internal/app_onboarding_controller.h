/*
 * Holds the onboarding's progress in memory beside a copy of the saved value. Finish is the shared
 * end of Complete and Skip, so that state, context and event stay in step.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"
#include "ui/screens/screens_controller.h"

namespace onboarding {

class AppOnboardingController final : public Object, public IAppOnboardingController {
    void PostConstruct() override;

    AppOnboardingState SavedState() const override { return savedState; }
    AppOnboardingState RuntimeState() const override { return runtimeState; }
    AppOnboardingFinishContext FinishContext() const override { return finishContext; }
    bool WasStartedInThisSession() const override { return wasStarted; }
    void Start(AppOnboardingScreenMode context) override;
    void Complete() override;
    void Skip(bool skipToLogin) override;
    void Reset(bool save) override;
    void SaveRuntimeState() override;

    void Finish(AppOnboardingState state, AppOnboardingFinishContext context);

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<ui::IScreensController> ScreensController{this};
    /* Read once in PostConstruct, then follows what SaveRuntimeState writes; deleting the key does
       not change it. */
    AppOnboardingState savedState = AppOnboardingState::None;
    AppOnboardingState runtimeState = AppOnboardingState::None;
    AppOnboardingFinishContext finishContext = AppOnboardingFinishContext::None;
    /* Set by Start and left alone by Reset, so it stays true after a log-out. */
    bool wasStarted = false;
};
}

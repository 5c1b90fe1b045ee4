/*
 * Checks the consent flow on two controllers: the bound Android one, which has no prompt, and a
 * test one that counts its prompts and leaves them open until the test answers. The fixture notes
 * the three events in order of arrival, so a test can compare the whole sequence that its calls
 * lead to.
 */
#include "services/app_transparency/app_transparency_module.h"
#include "services/app_transparency/internal/app_transparency_controller.h"
#include "tests/support/ui_fixture.h"

namespace services::app_transparency_test {
using testing::ElementsAre;
using enum AppTransparencyStatus;

struct WithPrompt final : AppTransparencyControllerBase {
    bool GetAuthorizationSupported() const override { return true; }
    AppTransparencyStatus GetAuthorizationStatus() const override { return NotDetermined; }
    void OnAuthorizationRequest() override { ++prompts; }
    using AppTransparencyControllerBase::OnCompleteAuthorization;
    int prompts = 0;
};

struct AppTransparency : UiTest {
    AppTransparency() {
        StartOnly<AppTransparencyModule>();
        Note(AppTransparencyEvent::Initialized, "initialized");
        Note(AppTransparencyEvent::AuthorizationRequesting, "asks");
        Note(AppTransparencyEvent::AuthorizationStatusChanged, "now");
        // Bound under its own type, so the tests can reach prompts and OnCompleteAuthorization.
        Get<IInjectionBinder>()->Bind<WithPrompt>();
    }
};

TEST_F(AppTransparency, IsAuthorizedAtOnceWhereThereIsNoPrompt) {
    auto consent = Get<IAppTransparencyController>();
    consent->Initialize(AppTransparencySettings::RequestAuthorization);
    // Finds initialized set and only warns, so Initialized is heard once.
    consent->Initialize(AppTransparencySettings::RequestAuthorization);
    // Rejected, as the status is Authorized already: "asks" is not heard.
    consent->RequestAuthorization();
    EXPECT_EQ(consent->Status(), Authorized);
    EXPECT_THAT(Heard(), ElementsAre("initialized"));
}

TEST_F(AppTransparency, APromptDuringTheInitialisationCompletesIt) {
    auto consent = Get<WithPrompt>();
    consent->Initialize(AppTransparencySettings::RequestAuthorization);
    // The prompt opened by Initialize is still unanswered, so this request is rejected and prompts
    // stays 1.
    consent->RequestAuthorization();
    EXPECT_TRUE(consent->Initializing() && consent->Autorizing());
    consent->OnCompleteAuthorization(Denied);
    // The first answer has closed the prompt, so this one is dropped and the status stays Denied.
    consent->OnCompleteAuthorization(Authorized);
    EXPECT_EQ(consent->prompts, 1);
    EXPECT_THAT(Heard(), ElementsAre("asks", "now Denied", "initialized"));
}

TEST_F(AppTransparency, ADelayedPromptComesWhenItIsAskedFor) {
    auto consent = Get<WithPrompt>();
    // Completes while the status is still NotDetermined, which is what lets the request below
    // through.
    consent->Initialize(AppTransparencySettings::DelayAuthorization);
    consent->RequestAuthorization();
    consent->OnCompleteAuthorization(Authorized);
    EXPECT_THAT(Heard(), ElementsAre("initialized", "asks", "now Authorized"));
}
}

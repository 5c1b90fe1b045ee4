/*
 * Opens the terms of use or the privacy policy in answer to a click on the matching button.
 */
#pragma once
#include "engine_layer/platform_utils.h"
#include "engine_layer/view.h"
#include "services/config/config_controller.h"

namespace onboarding {

// The links to the terms of use and the privacy policy, for any screen.
class AgreementsLinksComponentView final : public TorvikViewDispatcher {
    Inject<services::IConfigController> ConfigController{this};
    Widget<Button> buttonTermOfService{this, "buttonTermOfService"}, buttonPrivacyPolicy{this, "buttonPrivacyPolicy"};

    void PostConstruct() override {
        // The link is looked up at the click, so the config of that moment counts and not the one
        // at construction.
        BindTorvikEvent(buttonTermOfService->OnClick, [this] { URLUtil::Open(ConfigController->Config().AppInfo.TermsOfUseLink); });
        BindTorvikEvent(buttonPrivacyPolicy->OnClick, [this] { URLUtil::Open(ConfigController->Config().AppInfo.PrivacyPolicyLink); });
    }
};
}

/*
 * Sets up the onboarding's bindings once the module is constructed.
 */
#pragma once
#include "framework/module.h"

namespace onboarding {

class AppOnboardingModule final : public Module {
    void PostConstruct() override;
};
}

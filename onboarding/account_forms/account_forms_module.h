#pragma once
#include "framework/module.h"

namespace onboarding {

// The screens on which a user signs in, signs up, links or confirms an account, or asks for a new password.
class AccountFormsModule final : public Module {
    void PostConstruct() override;
};
}

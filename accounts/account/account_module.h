/*
 * Declares the module that makes the account controller available for injection.
 */
#pragma once
#include "framework/module.h"

namespace accounts {

class AccountModule final : public Module {
    void PostConstruct() override;
};
}

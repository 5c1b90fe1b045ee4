/*
 * Declares the module that sets up validation in its PostConstruct.
 */
#pragma once
#include "framework/module.h"

namespace services {

class ValidationModule final : public Module {
    void PostConstruct() override;
};
}

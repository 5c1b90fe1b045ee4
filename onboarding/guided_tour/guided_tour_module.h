/*
 * Sets up the guided tour's bindings once the module is constructed.
 */
#pragma once
#include "framework/module.h"

namespace onboarding {

class GuidedTourModule final : public Module {
    void PostConstruct() override;
};
}

/*
 * Declares the module whose PostConstruct puts the curriculum's controller into the injection
 * binder.
 */
#pragma once
#include "framework/module.h"

namespace learning {

class ModulesModule final : public Module {
    void PostConstruct() override;
};
}

/*
 * Declares the module whose PostConstruct registers the bindings of the rating feature.
 */
#pragma once
#include "framework/module.h"

namespace learning {

class RateAppModule final : public Module {
    void PostConstruct() override;
};
}

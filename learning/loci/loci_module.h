/*
 * Declares the module that puts the loci bindings in place.
 */
#pragma once
#include "framework/module.h"

namespace learning {

class LociModule final : public Module {
    void PostConstruct() override;
};
}

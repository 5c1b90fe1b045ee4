/*
 * Sets up the palace bindings and HUD events in PostConstruct.
 */
#pragma once
#include "framework/module.h"

namespace palace_engine {

class MemoryPalaceModule final : public Module {
    void PostConstruct() override;
};
}

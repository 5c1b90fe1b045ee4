/*
 * Sets up the player's bindings in PostConstruct.
 */
#pragma once
#include "framework/module.h"

namespace palace_engine {

class PlayerModule final : public Module {
    void PostConstruct() override;
};
}

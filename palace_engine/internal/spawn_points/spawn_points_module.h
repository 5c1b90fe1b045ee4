/*
 * Declares the module that adds spawn points to the engine's bindings.
 */
#pragma once
#include "framework/module.h"

namespace palace_engine {

class SpawnPointsModule final : public Module {
    void PostConstruct() override;
};
}

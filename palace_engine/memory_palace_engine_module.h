#pragma once
#include "framework/module.h"

namespace palace_engine {

// Walking and recalling in palaces. It comes after the HUD's module, whose IPalacePresence it replaces.
class MemoryPalaceEngineModule final : public Module {
    void PostConstruct() override;
    void BindEntering();
    void BindLeaving();
};
}

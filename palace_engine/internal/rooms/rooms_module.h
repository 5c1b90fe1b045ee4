/*
 * Gathers the bindings of the room controllers in one module.
 */
#pragma once
#include "framework/module.h"

namespace palace_engine {

class RoomsModule final : public Module {
    void PostConstruct() override;
};
}

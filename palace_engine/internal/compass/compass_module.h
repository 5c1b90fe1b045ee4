/*
 * Declares the module that makes the compass controller available.
 */
#pragma once
#include "framework/module.h"

namespace palace_engine {

class CompassModule final : public Module {
    void PostConstruct() override;
};
}

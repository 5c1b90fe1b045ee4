/*
 * Declares the module that binds the mode controller and its helpers.
 */
#pragma once
#include "framework/module.h"

namespace palace_engine {

class ModeModule final : public Module {
    void PostConstruct() override;
};
}

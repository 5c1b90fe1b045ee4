/*
 * Declares the module that sets up the bindings for palace visits.
 */
#pragma once
#include "framework/module.h"

namespace palace {

class MemoryPalaceModule final : public Module {
    void PostConstruct() override;
    void BindEnteringAndLeaving();
    void BindViews();
};
}

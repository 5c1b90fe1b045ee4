/*
 * Declares the module that binds the catalogue's controller, commands, screens and popups.
 */
#pragma once
#include "framework/module.h"

namespace palace {

class MemoryPalacesModule final : public Module {
    void PostConstruct() override;
    void BindScreens();
};
}

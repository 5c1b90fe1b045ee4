/*
 * Declares the module whose PostConstruct makes the tab bar's binding.
 */
#pragma once
#include "framework/module.h"

namespace profile {

class BottomPanelModule final : public Module {
    void PostConstruct() override;
};
}

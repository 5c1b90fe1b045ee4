/*
 * Declares a module whose one method is the PostConstruct override.
 */
#pragma once
#include "framework/module.h"

namespace services {

// The settings store.
class SettingsModule final : public Module {
    void PostConstruct() override;
};
}

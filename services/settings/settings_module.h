#pragma once
#include "framework/module.h"

namespace ui {

// The settings store.
class SettingsModule final : public Module {
    void PostConstruct() override;
};
}

#pragma once
#include "framework/module.h"

namespace ui {

// The choice between the light and the dark look.
class ThemeModule final : public Module {
    void PostConstruct() override;
};
}

#pragma once
#include "framework/module.h"

namespace ui {

// The panels that follow the screens, and the frame counter.
class HUDModule final : public Module {
    void PostConstruct() override;
};
}

#pragma once
#include "framework/module.h"

namespace ui {

// The views that the kit's pieces name.
class WidgetsModule final : public Module {
    void PostConstruct() override;
};
}

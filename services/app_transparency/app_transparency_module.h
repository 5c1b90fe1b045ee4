#pragma once
#include "framework/module.h"

namespace ui {

class AppTransparencyModule final : public Module {
    void PostConstruct() override;
};
}

#pragma once
#include "framework/module.h"

namespace app {

class ValidationModule final : public Module {
    void PostConstruct() override;
};
}

#pragma once
#include "framework/module.h"

namespace app {

class ConfigModule final : public Module {
    void PostConstruct() override;
};
}

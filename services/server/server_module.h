#pragma once
#include "framework/module.h"

namespace app {

class ServerModule final : public Module {
    void PostConstruct() override;
};
}

#pragma once
#include "framework/module.h"

namespace app {

class SessionModule final : public Module {
    void PostConstruct() override;
};
}

#pragma once
#include "framework/module.h"

namespace app {

class InputModule final : public Module {
    void PostConstruct() override;
};
}

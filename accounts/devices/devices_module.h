#pragma once
#include "framework/module.h"

namespace accounts {

class DevicesModule final : public Module {
    void PostConstruct() override;
};
}

#pragma once
#include "framework/module.h"

namespace accounts {

class CustomerIdModule final : public Module {
    void PostConstruct() override;
};
}

#pragma once
#include "framework/module.h"

namespace accounts {

class DevelopersModule final : public Module {
    void PostConstruct() override;
};
}

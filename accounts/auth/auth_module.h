#pragma once
#include "framework/module.h"

namespace accounts {

class AuthModule final : public Module {
    void PostConstruct() override;
};
}

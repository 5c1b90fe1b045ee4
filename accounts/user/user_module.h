#pragma once
#include "framework/module.h"

namespace accounts {

class UserModule final : public Module {
    void PostConstruct() override;
};
}

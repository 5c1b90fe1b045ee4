#pragma once
#include "framework/module.h"

namespace accounts {

class UserDataModule final : public Module {
    void PostConstruct() override;
};
}

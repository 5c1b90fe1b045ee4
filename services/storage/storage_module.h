#pragma once
#include "framework/module.h"

namespace app {

class StorageModule final : public Module {
    void PostConstruct() override;
};
}

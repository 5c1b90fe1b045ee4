#pragma once
#include "framework/module.h"

namespace app {

class DeepLinksModule final : public Module {
    void PostConstruct() override;
};
}

#pragma once
#include "framework/module.h"

namespace accounts {

class SupportModule final : public Module {
    void PostConstruct() override;
};
}

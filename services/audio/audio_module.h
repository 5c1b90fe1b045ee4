#pragma once
#include "framework/module.h"

namespace app {

class AudioModule final : public Module {
    void PostConstruct() override;
};
}

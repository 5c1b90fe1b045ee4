#pragma once
#include "framework/module.h"

namespace app {

class CameraModule final : public Module {
    void PostConstruct() override;
};
}

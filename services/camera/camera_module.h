/*
 * Declares the module that provides the camera controller to the injection binder.
 */
#pragma once
#include "framework/module.h"

namespace services {

class CameraModule final : public Module {
    void PostConstruct() override;
};
}

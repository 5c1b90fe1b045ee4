/*
 * Declares a module whose whole work is the binding made in PostConstruct.
 */
#pragma once
#include "framework/module.h"

namespace start {

class DeviceOrientationModule final : public Module {
    void PostConstruct() override;
};
}

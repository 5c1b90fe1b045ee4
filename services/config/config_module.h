/*
 * Declares the module that provides the configuration controller to the injection binder.
 */
#pragma once
#include "framework/module.h"

namespace services {

class ConfigModule final : public Module {
    void PostConstruct() override;
};
}

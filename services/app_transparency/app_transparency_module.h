/*
 * Declares the module that provides the consent controller to the injection binder.
 */
#pragma once
#include "framework/module.h"

namespace services {

class AppTransparencyModule final : public Module {
    void PostConstruct() override;
};
}

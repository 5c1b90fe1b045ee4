/*
 * Declares the module that binds the session counter in its PostConstruct.
 */
#pragma once
#include "framework/module.h"

namespace services {

class SessionModule final : public Module {
    void PostConstruct() override;
};
}

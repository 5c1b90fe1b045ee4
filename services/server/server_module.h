/*
 * Declares the module that binds the server client.
 */
#pragma once
#include "framework/module.h"

namespace services {

class ServerModule final : public Module {
    void PostConstruct() override;
};
}

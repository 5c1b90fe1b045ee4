/*
 * Declares the client that prepares server commands and owns those still under way.
 */
#pragma once
#include "framework/core/injection.h"
#include "services/config/config_controller.h"
#include "services/server/server_controller.h"

namespace services {

class ServerController final : public Object, public IServerController {
    void Adopt(const std::shared_ptr<ServerCommandHttpBase>& command) override;

    Inject<IInjectionBinder> InjectionBinder{this};
    Inject<IConfigController> ConfigController{this};
    /* A command whose caller keeps no pointer to it lives on through this list. */
    std::vector<std::shared_ptr<ServerCommandHttpBase>> commands;
};
}

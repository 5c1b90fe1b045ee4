#pragma once
#include "app/config/config_controller.h"
#include "app/server/server_controller.h"
#include "framework/core/injection.h"

namespace app {

class ServerController final : public Object, public IServerController {
    void Adopt(const std::shared_ptr<ServerCommandHttpBase>& command) override;

    Inject<IInjectionBinder> InjectionBinder{this};
    Inject<IConfigController> ConfigController{this};
    std::vector<std::shared_ptr<ServerCommandHttpBase>> commands;
};
}

#include "app/server/server_module.h"
#include "app/server/internal/server_controller.h"

namespace app {

void ServerModule::PostConstruct() { InjectionBinder->Bind<IServerController, ServerController>(); }
}

/*
 * Binds the server client to its interface, for whoever injects IServerController.
 */
#include "services/server/server_module.h"
#include "services/server/internal/server_controller.h"

namespace services {

void ServerModule::PostConstruct() { InjectionBinder->Bind<IServerController, ServerController>(); }
}

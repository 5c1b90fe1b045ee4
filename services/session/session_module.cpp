#include "app/session/session_module.h"
#include "app/session/internal/session_controller.h"

namespace app {

void SessionModule::PostConstruct() { InjectionBinder->Bind<ISessionController, SessionController>().ConstructOnStart(); }
}

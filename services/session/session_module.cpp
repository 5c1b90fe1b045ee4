/*
 * Has the counter constructed on start, so that a start counts even unasked.
 */
#include "services/session/session_module.h"
#include "services/session/internal/session_controller.h"

namespace services {

void SessionModule::PostConstruct() { InjectionBinder->Bind<ISessionController, SessionController>().ConstructOnStart(); }
}

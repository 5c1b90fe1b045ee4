/*
 * Binds the compass controller to its interface, for others to inject.
 */
#include "palace_engine/internal/compass/compass_module.h"
#include "palace_engine/internal/compass/compass_controller.h"

namespace palace_engine {

void CompassModule::PostConstruct() { InjectionBinder->Bind<ICompassController, CompassController>(); }
}

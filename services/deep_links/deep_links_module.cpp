/*
 * Binds the deep links controller and has it constructed at the start.
 */
#include "services/deep_links/deep_links_module.h"
#include "services/deep_links/internal/deep_links_controller.h"

namespace services {

void DeepLinksModule::PostConstruct() { InjectionBinder->Bind<IDeepLinksController, DeepLinksController>().ConstructOnStart(); }
}

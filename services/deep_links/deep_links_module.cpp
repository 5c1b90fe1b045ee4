#include "app/deep_links/deep_links_module.h"
#include "app/deep_links/internal/deep_links_controller.h"

namespace app {

void DeepLinksModule::PostConstruct() { InjectionBinder->Bind<IDeepLinksController, DeepLinksController>().ConstructOnStart(); }
}

#include "accounts/devices/devices_module.h"
#include "accounts/devices/internal/devices_controller.h"

namespace accounts {

void DevicesModule::PostConstruct() { InjectionBinder->Bind<IDevicesController, DevicesController>().ConstructOnStart(); }
}

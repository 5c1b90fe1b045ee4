#include "app/storage/storage_module.h"
#include "app/storage/internal/file_storage_controller.h"
#include "app/storage/internal/storage_controller.h"

namespace app {

void StorageModule::PostConstruct() {
    InjectionBinder->Bind<IStorageController, StorageController>();
    InjectionBinder->Bind<IFileStorageController, FileStorageController>();
}
}

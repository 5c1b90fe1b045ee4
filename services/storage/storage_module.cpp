/*
 * Binds the two storage interfaces to the classes that implement them, for injection elsewhere.
 */
#include "services/storage/storage_module.h"
#include "services/storage/internal/file_storage_controller.h"
#include "services/storage/internal/storage_controller.h"

namespace services {

void StorageModule::PostConstruct() {
    InjectionBinder->Bind<IStorageController, StorageController>();
    InjectionBinder->Bind<IFileStorageController, FileStorageController>();
}
}

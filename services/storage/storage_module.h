/*
 * Declares the module that binds the storage services.
 */
#pragma once
#include "framework/module.h"

namespace services {

class StorageModule final : public Module {
    void PostConstruct() override;
};
}

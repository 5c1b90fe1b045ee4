/*
 * Declares the items module, whose set-up work is done in PostConstruct.
 */
#pragma once
#include "framework/module.h"

namespace palace_engine {

class ItemsModule final : public Module {
    void PostConstruct() override;
};
}

/*
 * A framework module that puts the deep links controller in place.
 */
#pragma once
#include "framework/module.h"

namespace services {

class DeepLinksModule final : public Module {
    void PostConstruct() override;
};
}

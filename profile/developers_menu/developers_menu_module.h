#pragma once
#include "framework/module.h"

namespace profile {

// The pages on which testers change the app from inside. The settings decide who gets there.
class DevelopersMenuModule final : public Module {
    void PostConstruct() override;
};
}

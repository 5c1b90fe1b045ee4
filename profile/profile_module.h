/*
 * Declares the module that binds the profile views to their mediators.
 */
#pragma once
#include "framework/module.h"

namespace profile {

class ProfileModule final : public Module {
    void PostConstruct() override;
};
}

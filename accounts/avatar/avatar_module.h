/*
 * Declares the module that binds the avatar's services and command chains.
 */
#pragma once
#include "framework/module.h"

namespace accounts {

class AvatarModule final : public Module {
    void PostConstruct() override;
};
}

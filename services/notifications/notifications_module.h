/*
 * Declares the module that binds the notifications controller and its clearing commands.
 */
#pragma once
#include "framework/module.h"

namespace services {

class NotificationsModule final : public Module {
    void PostConstruct() override;
};
}

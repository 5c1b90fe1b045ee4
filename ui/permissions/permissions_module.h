/*
 * Declares the module that binds the permission views when it is constructed.
 */
#pragma once
#include "framework/module.h"

namespace ui {

class PermissionsModule final : public Module {
    void PostConstruct() override;
};
}

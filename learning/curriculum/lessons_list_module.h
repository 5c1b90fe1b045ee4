/*
 * Declares the module whose PostConstruct binds the lessons list's launcher, views and components.
 */
#pragma once
#include "framework/module.h"

namespace learning {

class LessonsListModule final : public Module {
    void PostConstruct() override;
};
}

/*
 * Declares the module that sets up the lessons states controller.
 */
#pragma once
#include "framework/module.h"

namespace learning {

class LessonsStatesModule final : public Module {
    void PostConstruct() override;
};
}

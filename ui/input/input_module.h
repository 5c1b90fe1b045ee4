/*
 * Declares the module that sets up input blocking and multi-touch.
 */
#pragma once
#include "framework/module.h"

namespace ui {

class InputModule final : public Module {
    void PostConstruct() override;
};
}

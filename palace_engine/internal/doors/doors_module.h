/*
 * Declares a final framework module whose own setup is PostConstruct.
 */
#pragma once
#include "framework/module.h"

namespace palace_engine {

class DoorsModule final : public Module {
    void PostConstruct() override;
};
}

#pragma once
#include "framework/module.h"

namespace profile {

// A word for every number from 00 to 99 and from 000 to 999.
class PegListModule final : public Module {
    void PostConstruct() override;
};
}

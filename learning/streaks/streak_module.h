#pragma once
#include "framework/module.h"

namespace learning {

class StreakModule final : public Module {
    void PostConstruct() override;
    bool CanCheckNow() const;

    ICommandBinding onReturn;
};
}

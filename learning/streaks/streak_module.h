#pragma once
#include "framework/module.h"

namespace learning {

class StreakModule final : public Module {
    void PostConstruct() override;
    bool IsMainScreenOnTop() const;
    bool CanCheckNow() const;

    ICommandBinding onReturn, onMainScreen;
    bool isCheckOwed = false; // since the return, for want of a main screen
};
}

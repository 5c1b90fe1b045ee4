#pragma once
#include <QDate>
#include <vector>
#include "framework/module.h"

namespace learning {

class StreakModule final : public Module {
    void PostConstruct() override;
    bool IsMainScreenOnTop() const;
    bool IsUndisturbed() const;
    bool TakeOwedCheck();
    bool CanCheckNow() const;
    void FollowTheDay();

    std::vector<ICommandBinding> checks; // for a lost streak, each on an occasion of its own
    bool isCheckOwed = false;            // since the return, for want of a main screen without a popup
    QDate today;
};
}

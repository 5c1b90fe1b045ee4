#pragma once
#include <QDate>
#include "framework/module.h"

namespace learning {

class StreakModule final : public Module {
    void PostConstruct() override;
    bool IsMainScreenOnTop() const;
    bool IsUndisturbed() const;
    bool TakeOwedCheck();
    bool CanCheckNow() const;
    void FollowTheDay();

    ICommandBinding onReturn, onMainScreen, onPopupClosed;
    bool isCheckOwed = false; // since the return, for want of a main screen without a popup
    QDate today;
};
}

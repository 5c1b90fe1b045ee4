#pragma once
#include <QDateTime>
#include "learning/streaks/streak_event.h"
#include "learning/streaks/streak_timeline_day_info.h"

namespace learning {

// The calendar days in a row, in the device's time zone, on which the user has practised.
class IStreakController {
public:
    struct TimeShift {
        int hours = 0, minutes = 0;
    };

    struct DayState {
        int streakDay = 0;
        bool isExtended = false, isLost = false;
        bool operator==(const DayState&) const = default;
    };

    virtual ~IStreakController() = default;
    virtual bool Enabled() const = 0; // for callers to check: nothing here does
    virtual int CurrentStreakDay() const = 0;
    // Both are as old as the last update of the stats, which every change brings.
    virtual bool CurrentStreakDayExtended() const = 0;
    virtual bool CurrentStreakDayIsLost() const = 0;
    virtual DayState GetDayStateNow() const = 0; // the same for this moment, without an update

    virtual void Initialize() = 0;
    // These three answer with a StreakEvent before they return. An extension counts for the day of the last update.
    virtual void Extend(accounts::StreakAction action) = 0;
    virtual void Repair() = 0;
    virtual void ConfirmLose() = 0;
    // For practice that is learnt of only now. False when that day had counted already, or the streak was lost by then.
    virtual bool ExtendLate(accounts::StreakAction action, const QDateTime& practisedAt) = 0;
    virtual void Reset() = 0;
    virtual void Unload() = 0;

    virtual int GetCurrentStreakRepairPrice() const = 0;
    virtual int GetStreakReward(int day) const = 0; // from day 1
    virtual std::vector<StreakTimelineDayInfo> GetTimelineInfos() const = 0;
    virtual void ForceUpdateStats() = 0;

    // The developers' shift of the streak's clock.
    virtual void ShiftTime(int hours, int minutes) = 0;
    virtual TimeShift GetShiftTime() const = 0;
    virtual void ResetShiftTime() = 0;
};
}

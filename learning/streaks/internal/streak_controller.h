/*
 * Declares the controller that reads and changes the user's streak. It keeps no copy of the
 * entries: they stay in the loaded user data, and only the state of the current day and its end
 * are cached here. Some getters work from the clock at each call and others read that cache, so
 * the two can differ after midnight.
 */
#pragma once
#include <QDateTime>
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"
#include "learning/loci/loci_controller.h"
#include "learning/streaks/streak_controller.h"
#include "services/config/config_controller.h"
#include "services/settings/settings_controller.h"

namespace learning {

class StreakController final : public Object, public IStreakController {
public:
    // A configuration that reports a fault turns the feature off, even if it is enabled.
    bool Enabled() const override { return Config().Enabled && Config().Fault().isEmpty(); }
    int CurrentStreakDay() const override { return GetDayStateNow().streakDay; }
    // As of the last ForceUpdateStats, unlike CurrentStreakDay and GetDayStateNow.
    bool CurrentStreakDayExtended() const override { return today.isExtended; }
    bool CurrentStreakDayIsLost() const override { return today.isLost; }
    DayState GetDayStateNow() const override { return DayStateAt(Now()); }
    void Initialize() override;
    void Extend(accounts::StreakAction action) override;
    void Repair() override;
    void ConfirmLose() override;
    bool ExtendLate(accounts::StreakAction action, const QDateTime& practisedAt) override;
    void Reset() override;
    void Unload() override;
    int GetCurrentStreakRepairPrice() const override;
    int GetStreakReward(int day) const override;
    std::vector<StreakTimelineDayInfo> GetTimelineInfos() const override;
    void ForceUpdateStats() override;
    void ShiftTime(int hours, int minutes) override;
    TimeShift GetShiftTime() const override;
    void ResetShiftTime() override { SetShiftTime({}); }

private:
    const records::ConfigStreaks& Config() const { return ConfigController->Config().Streaks; }
    // Gives write access even from const methods, and needs the user's data to be loaded.
    accounts::UserStreaks& Streaks() const { return UserDataController->LoadedData().Streaks; }
    const std::vector<accounts::UserStreakEntry>& Entries() const { return Streaks().StreakEntries(); }
    QDateTime Now() const;
    // Points into the entries, so the result must not be kept across a change to them.
    const accounts::UserStreakEntry* LatestDay(const QDateTime& now) const;
    DayState DayStateAt(const QDateTime& now) const;
    QDateTime OnStreakClock(const QDateTime& moment) const;
    qint64 StampFor(const QDateTime& moment) const;
    // Checks nothing: the caller makes sure that the day is neither extended nor lost.
    void AddDay(accounts::StreakAction action, const QDateTime& moment);
    int DaysMissed(const QDateTime& now) const;
    void SetShiftTime(TimeShift shift);
    template <class Reason> void Refuse(const Event<Reason>& event, Reason reason, const char* line);

    Logger Log{this, LogLevel::Debug};
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<services::ISettingsController> SettingsController{this};
    Inject<accounts::IUserDataController> UserDataController{this};
    Inject<ILociController> LociController{this};
    // What Extend, Repair and ConfirmLose decide by, so it has to be refreshed whenever the
    // entries change.
    DayState today;
    qint64 dayDeadline = 0; // the end of that day
};
}

/*
 * Keeps the streak as a list of day entries and works out from it which day the streak has
 * reached, whether today is done and whether days were missed. Moments pass through OnStreakClock
 * and are compared by the number of the day they fall in. Extend, Repair and ConfirmLose check the
 * cached state, so ForceUpdateStats has to run once the data are loaded. They then change the
 * entries, refresh that state, save, and announce their success last, when listeners can read the
 * new state.
 */
#include "learning/streaks/internal/streak_controller.h"
#include <algorithm>
#include <utility>
#include "engine/device/clock.h"
#include "learning/streaks/internal/streak_timeline.h"
#include "learning/streaks/streak_utils.h"
#include "services/settings/settings.h"
#include "services/utils/date_time_utils.h"

namespace learning {
namespace {

qint64 streakDeadlineOf(const QDateTime& moment) {
    return services::DateTimeUtils::GetUpcomingMidnightUtcFromUtc(moment).toSecsSinceEpoch();
}

// The code below counts on neighbouring days having neighbouring numbers, so that tomorrow is
// today plus one.
qint64 streakDayOf(const QDateTime& moment) { return accounts::UserStreakEntry::DayEndingAt(streakDeadlineOf(moment)); }
}

// Changes nothing in the user's data. A lack of coins doesn't come this way, as it is no error in
// the calling code.
template <class Reason> void StreakController::Refuse(const Event<Reason>& event, Reason reason, const char* line) {
    Log.Error(line);
    Dispatcher->Dispatch(event, reason);
}

void StreakController::Initialize() {
    Log.Debug("Initialize");
    ForceUpdateStats();
}

// Clears the cached state without telling listeners. The next ForceUpdateStats sets it and the
// deadline anew.
void StreakController::Unload() { today = {}; }

// Or null. After a flight west it may be tomorrow's; what lies further ahead comes from a clock that was wrong, and doesn't count.
const accounts::UserStreakEntry* StreakController::LatestDay(const QDateTime& now) const {
    const qint64 tomorrow = streakDayOf(now) + 1;
    const accounts::UserStreakEntry* latest = nullptr;
    // If two entries have the same day, the later one in the list wins.
    for (const auto& entry : Entries())
        if (entry.Day() <= tomorrow && (!latest || entry.Day() >= latest->Day())) latest = &entry;
    return latest;
}

// Works for any moment and leaves the cached state alone. If the last entry is streak day 5 on
// calendar day 100, and the time zone stays the same, day 100 gives 5 and extended, day 101 gives
// 5 and still open, and day 102 gives 5 and lost. Without entries the streak is at 0 and neither
// extended nor lost.
IStreakController::DayState StreakController::DayStateAt(const QDateTime& now) const {
    const auto* latest = LatestDay(now);
    return {latest ? latest->StreakDay : 0, latest && latest->Day() >= streakDayOf(now), DaysMissed(now) > 0};
}

void StreakController::ForceUpdateStats() {
    const auto now = Now();
    dayDeadline = streakDeadlineOf(now);
    // The new state is stored before the event goes out, so that listeners who ask back get it.
    const auto before = std::exchange(today, DayStateAt(now));
    if (today != before) Dispatcher->Dispatch(StreakEvent::StateChanged);
}

// Never before the last entry's, whose clock may have been ahead.
qint64 StreakController::StampFor(const QDateTime& moment) const {
    // Keeps the stamps from falling along the list: after an entry stamped 1000, a moment of 900
    // is stamped 1000 as well.
    return std::max(moment.toSecsSinceEpoch(), Entries().empty() ? 0 : Entries().back().Timestamp);
}

// The days between the last one that counted and today. A flight east leaves a part of the calendar out, so that what was practised
// also counts for the day that it was here. Its stamp may come from a clock that was ahead.
int StreakController::DaysMissed(const QDateTime& now) const {
    const auto* latest = LatestDay(now);
    if (!latest) return 0;
    // A stamp past the end of its own day is cut to that day's last second, or it would make the
    // practice look later than it was.
    const qint64 practised = std::min(latest->Timestamp, latest->TimestampDeadline - 1);
    const qint64 last = std::max(latest->Day(), streakDayOf(QDateTime::fromSecsSinceEpoch(practised, Qt::UTC)));
    // With the last day at 100, day 103 gives 103 - 100 - 1 = 2 missed days and day 101 gives 0.
    // The lower bound covers entries of today or tomorrow.
    return int(std::max<qint64>(0, streakDayOf(now) - last - 1));
}

void StreakController::Extend(accounts::StreakAction action) {
    if (today.isExtended)
        return Refuse(StreakEvent::ExtendFail, ExtendFailReason::StreakAlreadyExtended, "Attempt to extend an extended streak!");
    if (today.isLost) return Refuse(StreakEvent::ExtendFail, ExtendFailReason::StreakIsLost, "Attempt to extend a lost streak!");
    Log.Debug("Extend: {0}", action);
    auto moment = Now();
    // Midnight may have passed since the state was cached. The practice then still counts for the
    // day that the checks above were about: with a deadline of 86400 and a time of 86410, the
    // moment becomes 86340.
    if (moment.toSecsSinceEpoch() >= dayDeadline) moment.setSecsSinceEpoch(dayDeadline - 60);
    AddDay(action, moment);
}

// For practice that is recorded afterwards. It judges the day on which the practice took place,
// not the cached one, and returns false without an event if that day is already extended or the
// streak was lost by then.
bool StreakController::ExtendLate(accounts::StreakAction action, const QDateTime& practisedAt) {
    const auto moment = OnStreakClock(std::min(practisedAt, Clock::Now())); // the clock may have been ahead
    if (const auto day = DayStateAt(moment); day.isExtended || day.isLost) return false;
    AddDay(action, moment);
    return true;
}

void StreakController::AddDay(accounts::StreakAction action, const QDateTime& moment) {
    const int day = CurrentStreakDay() + 1;
    // Built before the list and the longest streak change, because GetStreakReward depends on
    // both. When day 8 is reached for the first time, it is still paid by the ordinary first week.
    const auto entry =
        accounts::UserStreakEntry::ActionEntry(day, StampFor(moment), streakDeadlineOf(moment), action, GetStreakReward(day));
    Streaks().AddStreakEntry(entry);
    if (Streaks().MaxStreak() < day) Streaks().UpdateMaxStreak(day);
    ForceUpdateStats();
    if (entry.Reward > 0) LociController->AddLoci(entry.Reward);
    // Saved after the coins are added, so that the day and its reward are stored together.
    UserDataController->Save();
    Dispatcher->Dispatch(StreakEvent::ExtendSuccess, entry);
}

void StreakController::Repair() {
    if (today.isExtended)
        return Refuse(StreakEvent::RepairFail, RepairFailReason::StreakAlreadyExtended, "Attempt to repair an extended streak!");
    if (!today.isLost) return Refuse(StreakEvent::RepairFail, RepairFailReason::StreakIsNotLost, "Attempt to repair a not lost streak!");
    // Has to be fixed before the repair entry is added, since that entry sets the gain behind the
    // price back to 0.
    const int price = GetCurrentStreakRepairPrice();
    if (!LociController->HasEnoughLoci(price)) {
        Log.Debug("Insufficient amount of loci to repair streak: {0}. Required: {1}", LociController->Loci(), price);
        return Dispatcher->Dispatch(StreakEvent::RepairFail, RepairFailReason::InsufficientLociAmount);
    }
    Log.Debug("Repair");
    const auto now = Now();
    const auto yesterday = now.addDays(-1); // by the calendar: 24 hours may lead past a short day
    // Dated yesterday and with the streak day unchanged, so that today is still open to be
    // extended. If the last day was 100 and today is 103, the entry stands on day 102 and covers
    // two days, after which none counts as missed.
    const auto entry = accounts::UserStreakEntry::RepairEntry(CurrentStreakDay(), StampFor(yesterday), streakDeadlineOf(yesterday), price,
                                                              DaysMissed(now));
    Streaks().AddStreakEntry(entry);
    Streaks().RegisterRepair(price);
    ForceUpdateStats();
    LociController->DeductLoci(price);
    UserDataController->Save();
    Dispatcher->Dispatch(StreakEvent::RepairSuccess, entry);
}

void StreakController::ConfirmLose() {
    if (today.isExtended)
        return Refuse(StreakEvent::LoseFail, LoseFailReason::StreakAlreadyExtended, "Attempt to lose an extended streak!");
    if (!today.isLost) return Refuse(StreakEvent::LoseFail, LoseFailReason::StreakIsNotLost, "Attempt to lose a not lost streak!");
    Log.Debug("ConfirmLose");
    // Read before the reset, as the number is worked out from the entries.
    const int lostDay = CurrentStreakDay();
    Streaks().ResetStreakEntries();
    Streaks().RegisterStreakLoss();
    ForceUpdateStats();
    UserDataController->Save();
    Dispatcher->Dispatch(StreakEvent::LoseSuccess, lostDay);
}

void StreakController::Reset() {
    Log.Debug("Reset");
    Streaks().ResetStreakEntries();
    Streaks().ResetStats();
    ForceUpdateStats();
    UserDataController->Save();
    Dispatcher->Dispatch(StreakEvent::Reset);
}

// By what the streak has paid since its last repair.
int StreakController::GetCurrentStreakRepairPrice() const {
    int gained = 0;
    // Rewards of 5 and 5, a repair, and then 10 leave a gain of 10.
    for (const auto& entry : Entries()) gained = entry.Type == accounts::StreakEntryType::Repair ? 0 : gained + entry.Reward;
    const auto& rule = Config().RepairParameters;
    return StreakUtils::GetRepairCost(CurrentStreakDay(), gained, rule.Threshold, float(rule.MultiplierBeforeThreshold),
                                      float(rule.MultiplierAfterThreshold), rule.MinCost, rule.MaxCost);
}

// Days that this streak has paid stay as they were paid.
int StreakController::GetStreakReward(int day) const {
    const auto& rule = Config().RewardsParameters;
    const bool hasOutlastedAWeek = Streaks().MaxStreak() >= 8;
    auto firstWeek = (hasOutlastedAWeek ? rule.FirstWeekAlternative : rule.FirstWeek).ToArray();
    for (int i = 0; i < std::ssize(firstWeek); ++i) {
        // Takes the first entry with that number, so a repair, which repeats the number of the day
        // before it, doesn't hide what that day paid. If day 3 paid 5, it stays at 5 even if the
        // table now says otherwise.
        const auto paid = std::ranges::find(Entries(), i + 1, &accounts::UserStreakEntry::StreakDay);
        if (paid != Entries().end()) firstWeek[i] = paid->Reward;
    }
    return StreakUtils::GetReward(day, firstWeek, rule.DaysGap, rule.StartMinStakesSequenceCount, rule.MinStake, rule.MaxStake);
}

std::vector<StreakTimelineDayInfo> StreakController::GetTimelineInfos() const {
    // With five days done, today is day 5 if it is extended and day 6 if not, and the days ahead
    // are counted from there.
    const int todaysStreakDay = CurrentStreakDay() + (today.isExtended ? 0 : 1);
    return buildStreakTimeline(Entries(), Now().date(), [&](int days) { return GetStreakReward(todaysStreakDay + days); });
}

QDateTime StreakController::Now() const { return OnStreakClock(Clock::Now()); }

// In the device's time zone.
QDateTime StreakController::OnStreakClock(const QDateTime& moment) const {
    const auto shift = GetShiftTime();
    // Hours and minutes may have different signs: 1 hour and -30 minutes give 1800 seconds.
    return moment.toTimeZone(Clock::Zone()).addSecs((shift.hours * qint64(60) + shift.minutes) * 60);
}

// Adds to the stored shift without carrying over: 1 hour 50 plus 20 minutes is kept as 1 hour 70,
// which OnStreakClock still adds up to 130 minutes. The cached state follows at the next
// ForceUpdateStats.
void StreakController::ShiftTime(int hours, int minutes) {
    const auto shift = GetShiftTime();
    SetShiftTime({shift.hours + hours, shift.minutes + minutes});
}

IStreakController::TimeShift StreakController::GetShiftTime() const {
    // The offsets belong to the user's settings, so until those are loaded the clock runs
    // unshifted.
    if (!SettingsController->UserSettingsLoaded()) return {};
    return {SettingsController->Get(services::Settings::StreaksHoursOffset),
            SettingsController->Get(services::Settings::StreaksMinutesOffset)};
}

void StreakController::SetShiftTime(TimeShift shift) {
    SettingsController->Set(services::Settings::StreaksHoursOffset, shift.hours);
    SettingsController->Set(services::Settings::StreaksMinutesOffset, shift.minutes);
}
}

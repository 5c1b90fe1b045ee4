/*
 * Collects the reminders for the running streak and hands them over for scheduling. Strict entries
 * are counted back from a midnight and dynamic ones forward from the last practice. Both go
 * through Add, which leaves out those whose time has passed and fills in the texts.
 */
#include "learning/streaks/internal/schedule_streak_notifications_command.h"
#include <QLocale>
#include <algorithm>
#include "engine/device/clock.h"
#include "services/utils/collection_extensions.h"

namespace learning {

// The user's data come first: until they are loaded there may be no configuration to ask.
void ScheduleStreakNotificationsCommand::Execute() {
    if (!UserDataController->IsLoaded()) return Log.Debug("User data is not loaded");
    if (!StreakController->Enabled()) return Log.Debug("Streak feature is disabled.");
    if (const auto status = NotificationsController->AuthorizationStatus();
        status != services::NotificationsAuthorizationStatus::Authorized)
        return Log.Debug("Streak notifications scheduling aborted. Authorization status is '{0}'", status);
    const auto today = StreakController->GetDayStateNow();
    if (StreakController->CurrentStreakDay() <= 0 || today.isLost) return Log.Debug("Zero streak day or lost streak.");

    const auto& config = ConfigController->Config().Streaks;
    const auto now = Clock::Local();
    // On 10 March the streak ends with that day if it isn't extended yet, so the deadline is the
    // start of the 11th. If it is, the user has until the start of the 12th. An interval of 7200
    // then gives 22:00 on the evening before.
    const auto deadline = now.date().addDays(today.isExtended ? 2 : 1).startOfDay(Clock::Zone());
    Add(config.NotificationsStrict, [&](int interval) { return now.secsTo(deadline) - interval; });
    Add(config.NotificationsDynamic, [this](int interval) { return GetDynamicTimeout(interval); });

    // Carries on from run to run within the process: five reminders move it from 2100 to 2105, so
    // the next run doesn't reuse their ids.
    static int nextId = 2100;
    Log.Debug("Total streak notifications count: {0}", reminders.size());
    services::scheduleSoonest(*NotificationsController, reminders, nextId);
    nextId += int(reminders.size());
}

void ScheduleStreakNotificationsCommand::Add(const std::vector<records::StreakNotification>& entries,
                                             const std::function<qint64(int)>& timeoutOf) {
    if (entries.empty()) return Log.Debug("ScheduleStrictNotifications: notifications are not configured");
    const int day = StreakController->CurrentStreakDay();
    // The texts promise what the next day of the streak would pay, not what today has paid.
    const int reward = StreakController->GetStreakReward(day + 1);
    const bool isThreaded = ConfigController->Config().Streaks.GroupNotificationsInThreadsOnIos;
    for (const auto& entry : entries) {
        const qint64 timeout = timeoutOf(entry.TimeInterval);
        // The rewarded texts are used only if the next day pays something and the entry has such
        // texts.
        const auto& variants = reward < 1 || entry.VariantsRewarded.empty() ? entry.Variants : entry.VariantsRewarded;
        // Also drops the -1 with which GetDynamicTimeout reports that it found nothing.
        if (timeout < 1 || variants.empty()) continue;
        const auto comes = Clock::Local().addSecs(timeout);
        // The day on which the reminder comes, which may not be today, with its English name
        // whatever the device's language.
        const auto weekday = QLocale::c().dayName(comes.date().dayOfWeek());
        const auto fill = [&](const QString& text) { return Format(text, day, day + 1, weekday, services::coinsText(reward)); };
        const auto variant = services::CollectionExtensions::Random(variants);
        // Valid until the end of the day on which it comes: one due at 22:00 lasts 7200 seconds.
        reminders.push_back({{.Title = fill(variant.Title),
                              .Text = fill(variant.Text),
                              .AndroidGroupId = "streak_group",
                              .IOSThreadId = isThreaded ? "streak_thread" : QString(),
                              .TimeoutSeconds = int(timeout),
                              .ValidSeconds = int(comes.secsTo(comes.date().addDays(1).startOfDay(Clock::Zone())))}});
    }
}

// Searches from the end for the last entry made by practice, as a repair doesn't count as one.
// With practice at 1000, an interval of 500 and the time now 1200, the reminder is due in 300
// seconds.
qint64 ScheduleStreakNotificationsCommand::GetDynamicTimeout(int interval) const {
    const auto& entries = UserDataController->LoadedData().Streaks.StreakEntries();
    const auto last =
        std::ranges::find(entries.rbegin(), entries.rend(), accounts::StreakEntryType::Action, &accounts::UserStreakEntry::Type);
    if (last == entries.rend()) {
        Log.Error("GetDynamicTimeout: cannot find last user action!");
        return -1;
    }
    // The entries were stamped on the shifted streak clock, so the present has to be shifted too
    // before they are compared.
    const auto shift = StreakController->GetShiftTime();
    const auto now = Clock::Now().addSecs((shift.hours * qint64(60) + shift.minutes) * 60);
    const qint64 practised = std::min(last->Timestamp, now.toSecsSinceEpoch()); // the clock may have been ahead
    return now.secsTo(QDateTime::fromSecsSinceEpoch(practised + interval, Qt::UTC));
}
}

/*
 * Turns an unordered list of possible reminders into a schedule with running ids and badge
 * numbers, and words amounts of coins.
 */
#include "services/notifications/reminders.h"
#include <algorithm>
#include "engine_layer/logger.h"

namespace services {

int scheduleSoonest(INotificationsController& controller, std::vector<Reminder> reminders, int firstId, int badge) {
    constexpr std::size_t mostOfAKind = 16;
    const auto delay = [](const Reminder& reminder) { return reminder.notification.TimeoutSeconds; };
    // Stable, and before unique: equal delays must stand side by side, in list order, for the
    // earlier one to survive.
    std::ranges::stable_sort(reminders, {}, delay);
    reminders.erase(std::ranges::unique(reminders, {}, delay).begin(), reminders.end());
    reminders.resize(std::min(reminders.size(), mostOfAKind));

    const auto log = LogProvider::GetLog<Reminder>(LogLevel::Warning);
    for (auto& [notification, badgeChange] : reminders) {
        notification.id = firstId++;
        // The badge adds up in order of delay: from 2, changes of 1, 0 and 1 give 3, 3 and 4.
        notification.SetAppBadgeCount(badge += badgeChange);
        log.Debug("ScheduleSortedNotifications: scheduling a notification: title: '{0}', timeout: '{1}', badge: '{2}'", notification.Title,
                  notification.TimeoutSeconds, badge);
        controller.ScheduleNotification(notification);
    }
    return int(reminders.size());
}

QString coinsText(int count) { return Format(count == 1 ? "{0} coin" : "{0} coins", count); }
}

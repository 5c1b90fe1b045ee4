#pragma once
#include <vector>
#include "services/notifications/notifications_controller.h"

namespace services {

// A notification that may be among the next to come.
struct Reminder {
    Notification notification;
    int badgeChange = 0; // what its coming does to the number on the app's badge
};

// Schedules the 16 soonest, numbered from firstId; of two with the same delay, the earlier in the list. Says how many.
int scheduleSoonest(INotificationsController& controller, std::vector<Reminder> reminders, int firstId, int badge = 0);

QString coinsText(int count); // "1 coin", "5 coins"
}

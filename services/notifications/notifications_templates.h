/*
 * Holds the fixed texts and ids of two reminders as shared constants. They are const, so a caller
 * sets the timeout on a copy, and the copy keeps the id. Each has its own id and its own groups,
 * so hearts and timer reminders can be told apart.
 */
#pragma once
#include "services/notifications/notifications_controller.h"

namespace services {

// Schedule a copy with its timeout set; cancel with the template itself.
struct NotificationsTemplates {
    inline static const Notification HeartsFull{.id = 1000,
                                                .Title = "All your hearts are now restored!",
                                                .Text = "Continue playing and learning one step at a time.",
                                                .AndroidGroupId = "hearts_group",
                                                .IOSThreadId = "hearts_thread"};
    inline static const Notification TimerTimeout{.id = 1001,
                                                  .Title = "Time is up!",
                                                  .Text = "Continue learning one step at a time.",
                                                  .AndroidGroupId = "timer_group",
                                                  .IOSThreadId = "timer_thread"};
};
}

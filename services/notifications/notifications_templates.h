#pragma once
#include "ui/notifications/notifications_controller.h"

namespace app {

// Schedule a copy with its timeout set; cancel with the template itself.
struct NotificationsTemplates {
    inline static const ui::Notification HeartsFull{.id = 1000,
                                                    .Title = "All your hearts are now restored!",
                                                    .Text = "Continue playing and learning one step at a time.",
                                                    .AndroidGroupId = "hearts_group",
                                                    .IOSThreadId = "hearts_thread"};
};
}

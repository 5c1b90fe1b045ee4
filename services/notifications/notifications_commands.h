/*
 * Commands that clear notifications and start the controller. The second one stays retained until
 * the controller reports that it is initialized, however long the permission and the token take.
 */
#pragma once
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "services/notifications/notifications_controller.h"

namespace services {

/* The values are bits: All is 1 + 2. */
enum class NotificationState { Scheduled = 1, Displayed = 2, All = 3 };

class NotificationsClearCommand final : public Command<NotificationState> {
    Inject<INotificationsController> NotificationsController{this};

    void Execute(NotificationState states) override {
        if (states < NotificationState::Scheduled || states > NotificationState::All) throw std::out_of_range("states");
        /* All passes both tests, while Scheduled passes only the second. */
        if (states != NotificationState::Scheduled) NotificationsController->CleanDisplayedNotifications();
        if (states != NotificationState::Displayed) NotificationsController->CancelAllScheduledNotifications();
    }
};

class NotificationsInitializeCommand final : public Command<NotificationsSettings> {
    Inject<INotificationsController> NotificationsController{this};
    Inject<IEventMap> EventMap{this};

    void Execute(NotificationsSettings settings) override {
        if (NotificationsController->Initialized()) return;
        /* Mapped before the call, because Initialize can dispatch the event before it returns, for
           instance when permission is already denied. */
        EventMap->MapOnce(NotificationsEvent::Initialized, this, [run = Retain()] { run.Release(); });
        NotificationsController->Initialize(settings);
    }
};
}

/*
 * Fills in the platform hooks of the base class for Android. Most hand the call straight to the
 * NotificationCenter; the permission request needs a coroutine, and the app's pause event serves
 * to read the status again on return.
 */
#pragma once
#include "engine/device/notification_center.h"
#include "engine_layer/coroutine_provider.h"
#include "framework/core/event_map.h"
#include "services/notifications/internal/notifications_controller_base.h"

namespace services {

class NotificationsControllerAndroid final : public NotificationsControllerBase {
    static constexpr char DefaultChannelId[] = "main", DefaultChannelName[] = "Main Channel",
                          DefaultChannelDescription[] = "Main notifications channel";
    // Android doesn't let an app raise the importance of a channel that already exists, so a
    // higher one would need a new channel id.
    static constexpr auto DefaultChannelImportance = NotificationChannel::Importance::High;
    static NotificationCenter& Center() { return NotificationCenter::Now(); }

    void PostConstruct() override;
    void SetAppBadgeCounter(int) override {} // the badge follows the notifications' own numbers
    void OnInitialize() override { Center().Initialize(); }
    NotificationsAuthorizationStatus GetAuthorizationStatus() override;
    void OnAuthorized() override;
    void OnRequestAuthorization() override;
    Routine AwaitAnswer();
    bool CheckMessagingTokenLoadingAllowed() const override { return true; }
    // The base class ends its initialisation inside onAnswer, so an answer has to come even when
    // there is no token.
    void OnRequestMessagingToken(const Callback<std::optional<QString>>& onAnswer) override { Center().RequestMessagingToken(onAnswer); }
    void OnScheduleNotification(const Notification& notification) override;
    void OnCancelScheduledNotification(const Notification& notification) override { Center().CancelScheduled(notification.id); }
    void OnCancelAllScheduledNotifications() override { Center().CancelAllScheduled(); }
    void OnCleanDisplayedNotifications() override { Center().CancelAllDisplayed(); }

    Inject<ICoroutineProvider> CoroutineProvider{this};
    Inject<IEventMap> EventMap{this};
};
}

#pragma once
#include <optional>
#include "framework/core/event.h"
#include "services/notifications/notification.h"

namespace services {

enum class NotificationsAuthorizationStatus { NotDetermined = 0, Denied = 1, Authorized = 2 };
enum class NotificationsTokenType { IOSDeviceToken = 1, MessagingDeviceToken = 2 };

enum class NotificationsSettings { RequestAuthorization = 0, DelayAuthorization = 1, RegisterForRemoteNotifications = 2 };
constexpr NotificationsSettings operator|(NotificationsSettings a, NotificationsSettings b) {
    return NotificationsSettings(int(a) | int(b));
}

// The occasions on which the app offers reminders of its own accord.
enum class NotificationsOffer { Hearts, Timer, Transfer };

struct NotificationsEvent {
    inline static constexpr Event<> Initialized{type<NotificationsEvent>, "Initialized"};
    inline static constexpr Event<> AuthorizationRequesting{type<NotificationsEvent>, "AuthorizationRequesting"};
    inline static constexpr Event<NotificationsAuthorizationStatus> AuthorizationStatusChanged{type<NotificationsEvent>,
                                                                                               "AuthorizationStatusChanged"};
    // A request has ended and the status is as it was.
    inline static constexpr Event<> AuthorizationCanceled{type<NotificationsEvent>, "AuthorizationCanceled"};
    inline static constexpr Event<NotificationsTokenType, QString> TokenAdded{type<NotificationsEvent>, "TokenAdded"};
};

// Reminders that the system shows while the app is away.
class INotificationsController {
public:
    virtual ~INotificationsController() = default;
    virtual NotificationsAuthorizationStatus AuthorizationStatus() const = 0;
    virtual bool Initializing() const = 0;
    virtual bool Initialized() const = 0;
    virtual bool Enabled() const = 0;
    virtual void Initialize(NotificationsSettings settings) = 0;
    // Only while the status is NotDetermined. Ends in AuthorizationStatusChanged or AuthorizationCanceled.
    virtual void RequestAuthorization() = 0;
    // Whether to make that offer now: only while the status is NotDetermined, and each one once a run.
    virtual bool TryTakeOffer(NotificationsOffer offer) = 0;
    virtual void SetEnabled(bool enabled) = 0;
    virtual void SetAppBadgeCounter(int number) = 0;
    // While the status is NotDetermined it asks, and the notification waits for the answer.
    virtual void ScheduleNotification(const Notification& notification) = 0;
    virtual std::optional<QString> TryGetToken(NotificationsTokenType type) const = 0;
    virtual void CancelScheduledNotification(const Notification& notification) = 0;
    virtual void CancelAllScheduledNotifications() = 0;
    virtual void CleanDisplayedNotifications() = 0;
};
}

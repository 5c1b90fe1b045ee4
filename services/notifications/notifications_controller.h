#pragma once
#include <QString>
#include <optional>
#include "framework/core/event.h"

namespace services {

struct Notification {
    int id = 0; // scheduling it again replaces the earlier one
    QString Title, Text;
    QString AndroidGroupId, IOSThreadId;
    int TimeoutSeconds = 0;
};

enum class NotificationsAuthorizationStatus { NotDetermined = 0, Denied = 1, Authorized = 2 };
enum class NotificationsTokenType { IOSDeviceToken = 1, MessagingDeviceToken = 2 };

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
    virtual void ScheduleNotification(const Notification& notification) = 0;
    virtual std::optional<QString> TryGetToken(NotificationsTokenType type) const = 0;
    virtual void CancelScheduledNotification(const Notification& notification) = 0;
};
}

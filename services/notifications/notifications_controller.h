#pragma once
#include <QString>

namespace ui {

struct Notification {
    int id = 0; // scheduling it again replaces the earlier one
    QString Title, Text;
    QString AndroidGroupId, IOSThreadId;
    int TimeoutSeconds = 0;
};

enum class NotificationsAuthorizationStatus { NotDetermined = 0, Denied = 1, Authorized = 2 };

// Reminders that the system shows while the app is away.
class INotificationsController {
public:
    virtual ~INotificationsController() = default;
    virtual NotificationsAuthorizationStatus AuthorizationStatus() const = 0;
    virtual void ScheduleNotification(const Notification& notification) = 0;
    virtual void CancelScheduledNotification(const Notification& notification) = 0;
};
}

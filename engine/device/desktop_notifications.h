#pragma once
#include <QObject>
#include "engine/device/notification_center.h"

// Hands what the centre shows to the desktop's own notifications, and takes it back. Without a session bus it does nothing.
class DesktopNotifications {
public:
    explicit DesktopNotifications(NotificationCenter& center);

private:
    void Show(const SystemNotification& notification);
    void RemoveAll();
    std::shared_ptr<Object> life = Make<Object>();
    QObject replies;
    std::vector<uint> shown; // by the desktop's numbers
};

#pragma once
#include <QObject>
#include "engine/device/notification_center.h"

// Hands what the centre shows to the desktop's own notifications, and takes it back. A click on one calls the app to the front.
// Without a session bus it does nothing.
class DesktopNotifications : public QObject {
    Q_OBJECT
public:
    explicit DesktopNotifications(NotificationCenter& center);

private:
    void Show(const SystemNotification& notification);
    void RemoveAll();
    Q_SLOT void OnClicked(uint number);
    std::shared_ptr<Object> life = Make<Object>();
    std::vector<uint> shown; // by the desktop's numbers
};

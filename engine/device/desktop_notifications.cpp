#include "engine/device/desktop_notifications.h"
#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusPendingReply>

static QDBusPendingCall callDesktopNotifications(const QString& method, const QVariantList& arguments) {
    const QString service = "org.freedesktop.Notifications";
    auto call = QDBusMessage::createMethodCall(service, "/org/freedesktop/Notifications", service, method);
    call.setArguments(arguments);
    return QDBusConnection::sessionBus().asyncCall(call);
}

DesktopNotifications::DesktopNotifications(NotificationCenter& center) {
    if (qEnvironmentVariableIsEmpty("DBUS_SESSION_BUS_ADDRESS")) return;
    center.OnShown.Add({life.get(), [this](const SystemNotification& notification) { Show(notification); }});
    center.OnShownRemoved.Add({life.get(), [this] { RemoveAll(); }});
}

void DesktopNotifications::Show(const SystemNotification& notification) {
    constexpr uint replacesNone = 0;
    constexpr int usualTime = -1;
    const auto call = callDesktopNotifications("Notify", {QCoreApplication::applicationName(), replacesNone, QString(), notification.title,
                                                          notification.text.toHtmlEscaped(), QStringList(), QVariantMap(), usualTime});
    auto* watcher = new QDBusPendingCallWatcher(call, &replies);
    QObject::connect(watcher, &QDBusPendingCallWatcher::finished, &replies, [this, watcher] {
        if (const QDBusPendingReply<uint> reply = *watcher; reply.isValid()) shown.push_back(reply.value());
        watcher->deleteLater();
    });
}

void DesktopNotifications::RemoveAll() {
    for (uint number : std::exchange(shown, {})) callDesktopNotifications("CloseNotification", {number});
}

/*
 * Carries notifications over the session bus to the desktop's service and listens for clicks on
 * them. The constructor hooks the centre's two signals, one to Show and one to RemoveAll. Show
 * sends its request without waiting, and the number in the desktop's answer goes into the list
 * that OnClicked and RemoveAll work from.
 */
#include "engine/device/desktop_notifications.h"
#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusPendingReply>
#include "engine/device/device.h"

static const QString notificationsService = QStringLiteral("org.freedesktop.Notifications");
static const QString notificationsPath = QStringLiteral("/org/freedesktop/Notifications");

static QDBusPendingCall callDesktopNotifications(const QString& method, const QVariantList& arguments) {
    auto call = QDBusMessage::createMethodCall(notificationsService, notificationsPath, notificationsService, method);
    call.setArguments(arguments);
    return QDBusConnection::sessionBus().asyncCall(call);
}

DesktopNotifications::DesktopNotifications(NotificationCenter& center) {
    if (qEnvironmentVariableIsEmpty("DBUS_SESSION_BUS_ADDRESS")) return;
    center.OnShown.Add({life.get(), [this](const SystemNotification& notification) { Show(notification); }});
    center.OnShownRemoved.Add({life.get(), [this] { RemoveAll(); }});
}

void DesktopNotifications::Show(const SystemNotification& notification) {
    // The signal also carries the action's name as a second argument; the slot takes only the
    // number, and Qt drops the rest.
    QDBusConnection::sessionBus().connect(notificationsService, notificationsPath, notificationsService, "ActionInvoked", this,
                                          SLOT(OnClicked(uint))); // a second time does nothing
    constexpr uint replacesNone = 0;
    constexpr int usualTime = -1;
    const QStringList actions{"default", "Open"}; // the first is a click on the notification itself
    // The service may take the text for markup, so a "<" in it has to be escaped.
    const auto call = callDesktopNotifications("Notify", {QCoreApplication::applicationName(), replacesNone, QString(), notification.title,
                                                          notification.text.toHtmlEscaped(), actions, QVariantMap(), usualTime});
    auto* watcher = new QDBusPendingCallWatcher(call, this);
    connect(watcher, &QDBusPendingCallWatcher::finished, this, [this, watcher] {
        if (const QDBusPendingReply<uint> reply = *watcher; reply.isValid()) shown.push_back(reply.value());
        watcher->deleteLater();
    });
}

void DesktopNotifications::OnClicked(uint number) {
    // The signal can concern other programs' notifications too, so a number that is not in the
    // list is ignored.
    if (std::ranges::count(shown, number)) Device::Now().Call();
}

void DesktopNotifications::RemoveAll() {
    for (uint number : std::exchange(shown, {})) callDesktopNotifications("CloseNotification", {number});
}

/*
 * Asks the desktop's settings portal over the session bus whether dark windows are preferred, and
 * writes the answer into the device's profile. The constructor queues the subscription to later
 * changes and the first question; a change leads to a new question through Ask. The answers come
 * asynchronously on the event loop.
 */
#include "engine/device/desktop_theme.h"
#include <QDBusConnection>
#include <QDBusPendingReply>
#include "engine/device/device.h"

static const QString portalService = QStringLiteral("org.freedesktop.portal.Desktop");
static const QString portalPath = QStringLiteral("/org/freedesktop/portal/desktop");
static const QString portalSettings = QStringLiteral("org.freedesktop.portal.Settings");

DesktopTheme::DesktopTheme() {
    if (qEnvironmentVariableIsEmpty("DBUS_SESSION_BUS_ADDRESS")) return;
    QMetaObject::invokeMethod(
        this,
        [this] { // the first picture need not wait for the bus
            // Ask takes none of the signal's arguments: whichever setting has changed, the colour
            // scheme is read afresh.
            QDBusConnection::sessionBus().connect(portalService, portalPath, portalSettings, "SettingChanged", this, SLOT(Ask()));
            Ask();
        },
        Qt::QueuedConnection);
}

void DesktopTheme::Ask() {
    auto call = QDBusMessage::createMethodCall(portalService, portalPath, portalSettings, "Read");
    call << QString("org.freedesktop.appearance") << QString("color-scheme");
    auto* watcher = new QDBusPendingCallWatcher(QDBusConnection::sessionBus().asyncCall(call), this);
    connect(watcher, &QDBusPendingCallWatcher::finished, this, [watcher] {
        watcher->deleteLater();
        const QDBusPendingReply<QDBusVariant> reply = *watcher;
        // Without a valid answer the profile stays as it is.
        if (!reply.isValid()) return;
        constexpr uint prefersDark = 1;
        const auto scheme = reply.value().variant().value<QDBusVariant>().variant(); // the portal wraps it twice
        Device::Now().Change([&](DeviceProfile& profile) { profile.darkMode = scheme.toUInt() == prefersDark; });
    });
}

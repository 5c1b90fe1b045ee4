/*
 * Holds the desktop's screen saver back over D-Bus while at least one lock lives: the shared count
 * lets the first ask and the last close the connection.
 */
#include "engine/device/screen_wake_lock.h"
#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusMessage>

// A desktop holds its screen saver back until the connection that asked is closed.
static constexpr auto wakeLockConnection = "screen-wake-lock";

ScreenWakeLock::ScreenWakeLock() {
    // The count goes up before the bus is looked for, so the destructor's decrement matches it
    // either way.
    if (count++ > 0 || qEnvironmentVariableIsEmpty("DBUS_SESSION_BUS_ADDRESS")) return;
    const QString saver = "org.freedesktop.ScreenSaver";
    auto inhibit = QDBusMessage::createMethodCall(saver, "/org/freedesktop/ScreenSaver", saver, "Inhibit");
    inhibit << QCoreApplication::applicationName() << QString("A film is on screen");
    QDBusConnection::connectToBus(QDBusConnection::SessionBus, wakeLockConnection).send(inhibit);
}

ScreenWakeLock::~ScreenWakeLock() {
    if (--count == 0 && !qEnvironmentVariableIsEmpty("DBUS_SESSION_BUS_ADDRESS")) QDBusConnection::disconnectFromBus(wakeLockConnection);
}

/*
 * Shows the device's profile to templates as read-only properties. No value is stored: a getter
 * asks the device anew, and the one signal, passed on from the device's OnChanged, makes the
 * bindings read again. Detail is rounded up in thirds, less a little, so that a tiny excess costs
 * no further step: 2.01 pixels for a unit give ceil(6.03 - 0.05) / 3 = 2, while 2.1 give 7 / 3.
 */
#pragma once
#include <QtQml/qqmlregistration.h>
#include <QGuiApplication>
#include <QObject>
#include <cmath>
#include "engine/canvas/column.h"
#include "engine/device/device.h"

// What templates know of the device, in canvas units.
class DeviceSingleton : public QObject {
    Q_OBJECT
    QML_NAMED_ELEMENT(Device)
    QML_SINGLETON
    Q_PROPERTY(bool tablet READ IsTablet NOTIFY changed)
    Q_PROPERTY(bool landscape READ IsLandscape NOTIFY changed)
    Q_PROPERTY(double column READ Column NOTIFY changed)
    Q_PROPERTY(double safeTop READ SafeTop NOTIFY changed)
    Q_PROPERTY(double safeBottom READ SafeBottom NOTIFY changed)
    Q_PROPERTY(double safeLeft READ SafeLeft NOTIFY changed)
    Q_PROPERTY(double safeRight READ SafeRight NOTIFY changed)
    Q_PROPERTY(double keyboardHeight READ KeyboardHeight NOTIFY changed)
    Q_PROPERTY(bool apple READ IsApple NOTIFY changed)
    Q_PROPERTY(QSizeF pixels READ Pixels NOTIFY changed) // the screen's own
    Q_PROPERTY(double detail READ Detail NOTIFY changed) // pixels that a picture needs for each canvas unit
public:
    DeviceSingleton() {
        // Its member initialiser has made life before this body runs, although it is declared
        // last.
        Device::Now().OnChanged.Add({life.get(), [this] { Q_EMIT changed(); }});
    }

Q_SIGNALS:
    void changed();

private:
    // Fetched at each read, so no reference to an older profile is kept here.
    static const DeviceProfile& Profile() { return Device::Now().Profile(); }
    bool IsTablet() const { return Profile().HasTabletScreen(); }
    bool IsLandscape() const { return Profile().IsLandscape(); }
    double Column() const { return columnWidth(Profile()); }
    double SafeTop() const { return Profile().SafeArea().top(); }
    double SafeBottom() const { return Profile().SafeArea().bottom(); }
    double SafeLeft() const { return Profile().SafeArea().left(); }
    double SafeRight() const { return Profile().SafeArea().right(); }
    double KeyboardHeight() const { return Profile().keyboardHeight; }
    // True on desktops of this platform as well as on its phones.
    bool IsApple() const { return Profile().platform == DevicePlatform::iOS || Profile().platform == DevicePlatform::OSX; }
    QSizeF Pixels() const { return Profile().Pixels(); }
    // In thirds, so that resizing the window draws few pictures anew.
    static double Detail() { return std::ceil(3 * Profile().CanvasScale() * qGuiApp->devicePixelRatio() - 0.05) / 3; }
    std::shared_ptr<Object> life = Make<Object>();
};

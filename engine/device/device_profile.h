#pragma once
#include <QMarginsF>
#include <QSize>
#include <QString>

enum class DevicePlatform {
    Unknown = 0,
    Any = 1,
    iOS = 2,
    Android = 4,
    WebGL = 8,
    OSX = 16,
    Windows = 32,
    Linux = 64,
    XboxOne = 128,
    PS4 = 256,
    PS5 = 512,
    Switch = 1024,
    tvOS = 2048
};
QString ToString(DevicePlatform platform);

// How the device is held.
enum class DeviceOrientation {
    Portrait = 1,
    PortraitUpsideDown = 2,
    LandscapeLeft = 4,
    LandscapeRight = 8,
    Unknown = 16,
    FaceUp = 32,
    FaceDown = 64
};

// How the picture is turned. Several make a set.
enum class DeviceScreenOrientation { Unknown = 1, Portrait = 2, PortraitUpsideDown = 4, LandscapeLeft = 8, LandscapeRight = 16 };
constexpr DeviceScreenOrientation operator|(DeviceScreenOrientation a, DeviceScreenOrientation b) {
    return DeviceScreenOrientation(int(a) | int(b));
}

enum class PermissionStatus { NotRequested, Allowed, Denied, DeniedForGood, RequestPending, BlockedForApp };

// What kind of device the app runs on, and the state it is in. As it stands here it is a phone.
struct DeviceProfile {
    static DeviceProfile Phone() { return {}; }
    static DeviceProfile Tablet();
    // A phone in the user's language. QUORVIA_DEVICE may hold the words "tablet", "landscape" and "dark".
    static DeviceProfile FromEnvironment();

    DevicePlatform platform = DevicePlatform::Android;
    QString model = "Generic Phone";
    QString operatingSystem = "Android OS 13 / API-33";
    int apiLevel = 33;
    int memoryMb = 6144;

    QSize size{375, 812}; // in points, as the picture is turned; the window's size
    double pixelsPerPoint = 3;
    double dpi = 458;
    DeviceOrientation orientation = DeviceOrientation::Portrait;
    DeviceScreenOrientation screenOrientation = DeviceScreenOrientation::Portrait; // follows it, where that is allowed
    bool fullScreen = false;
    // In canvas units.
    QMarginsF portraitSafeArea{0, 132, 0, 60};
    QMarginsF landscapeSafeArea{132, 0, 132, 60};
    double keyboardHeight = 0;

    bool darkMode = false;
    QString language = "en";
    bool online = true; // otherwise every web request ends in a connection error
    PermissionStatus notifications = PermissionStatus::NotRequested;
    QString launchLink; // the deep link that opened the app

    bool operator==(const DeviceProfile&) const = default;
    QSizeF Pixels() const { return QSizeF(size) * pixelsPerPoint; }
    double Diagonal() const;    // in inches
    double AspectRatio() const; // the longer side by the shorter
    bool HasTabletScreen() const { return Diagonal() >= 7 && AspectRatio() <= 1.77; }
    bool IsLandscape() const;
    QMarginsF SafeArea() const { return IsLandscape() ? landscapeSafeArea : portraitSafeArea; }
    // Points a canvas unit: such that 1125 by 2436 units are visible, or 2436 by 1125.
    double CanvasScale() const;
    QSizeF CanvasSize() const { return QSizeF(size) / CanvasScale(); }
};

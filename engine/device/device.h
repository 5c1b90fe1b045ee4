#pragma once
#include <functional>
#include <optional>
#include "engine/device/device_profile.h"
#include "framework/core/listeners.h"

class QUrl;

// The device that the app runs on: its profile, what its system tells the app, and what the app may ask of it.
class Device {
public:
    explicit Device(DeviceProfile profile);
    Device(const Device&) = delete;
    ~Device();
    static Device& Now() { return *current; }

    const DeviceProfile& Profile() const { return profile; }
    // Change([](DeviceProfile& p) { p.darkMode = true; }). A new `orientation` turns picture and window, if allowed.
    void Change(const std::function<void(DeviceProfile&)>& change);
    // As a user or the desktop sizes the window: making it wider than high, or the reverse, is turning the device. It keeps
    // that size, whichever way the picture turns, until it gets its own size back.
    void Resize(QSize size);
    // At first all are. One alone fixes the picture; with none it stays as it is.
    void AllowOrientations(DeviceScreenOrientation set);
    Signal<> OnChanged;

    QString Id() const; // the same for as long as the data folder lasts

    // The system's notices, and what the window or a test calls to give them. They come between frames.
    Signal<bool> OnPause, OnFocus;
    Signal<> OnBack, OnCall, OnQuit;
    Signal<QString> OnDeepLink;
    void Pause(bool paused) { OnPause.Announce("pause", paused); }
    void Focus(bool focused) { OnFocus.Announce("focus", focused); }
    void PressBack() { OnBack.Announce("back key"); }
    void Call() { OnCall.Announce("call"); } // somebody wants to see the app, wherever its window is
    void Quit() { OnQuit.Announce("quit"); }
    void FollowDeepLink(const QString& link) { OnDeepLink.Announce("deep link", link); }

    // Web, mail and store links only: false for any other.
    bool OpenUrl(const QString& url);
    std::function<void(const QUrl&)> urlOpener; // the desktop's, unless a test wants to see them instead
    // Milliseconds on, off, on, … A desktop has no motor: only whoever follows the signal hears of it.
    void Vibrate(const std::vector<int>& pattern) { OnVibrate(pattern); }
    Signal<std::vector<int>> OnVibrate;

    QString ClipboardText() const;
    void SetClipboardText(const QString& text);

private:
    void TurnScreen(DeviceProfile& next) const;
    static inline Device* current = nullptr;
    struct Shape {
        QSize size;
        DeviceOrientation orientation;
    };
    DeviceProfile profile;
    DeviceScreenOrientation allowed;
    std::optional<Shape> ownShape; // while the window has a size that is not its own
};

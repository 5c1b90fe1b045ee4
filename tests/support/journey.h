#pragma once
#include <QDateTime>
#include <QJsonValue>
#include <QPoint>
#include <QProcess>
#include <QTemporaryDir>
#include <functional>
#include "backend/local_server.h"
#include "engine/device/device_profile.h"
#include "engine/device/notification_center.h"
#include "tests/support/printers.h"

// The real app in a process of its own, against a real local server in the test's. Things are named as User names them
// (user.h). The app's time moves only while a call runs, and the server's follows it. What does not come, a crash, a leak
// or an error that nobody caught fails the test, which then prints the app's console.
class Journey : public testing::Test {
    struct World; // what all devices have in common
    const std::shared_ptr<World> world;

public:
    explicit Journey(const QString& contentFolder = {}); // the server's; by default tests/content
    struct SecondDeviceOf {
        const Journey& first;
    };
    explicit Journey(SecondDeviceOf user); // signed in as that one is; the two have one server, and the same time passes on both
    void TearDown() override;

    void Start(const QString& byLink = {});
    void Quit(int bySignal = 0); // without one, as by closing the window
    void Kill();
    void Restart();          // quits, starts, and keeps the frame rate
    void StartAsGuest();     // and reaches the list
    void ReachLessonsList(); // waits for it, and declines what is offered there (offers.h)

    // The account's forms: the first two from the log-in screen, the last in any of them.
    static inline const QString ada = "ada@example.org", adasPassword = "analytical";
    void SignUp(const QString& email = ada);
    void SignIn(const QString& email = ada);
    void Submit(const QString& button, const QString& email = ada, const QString& password = adasPassword);

    // These wait until the thing takes touches, and afterwards until the app has come to rest.
    void Press(const QString& what);
    void Type(const QString& field, const QString& text);
    void Drag(const QString& what, QPoint by);
    void Key(Qt::Key key);
    void Back() { Key(Qt::Key_Escape); }
    // A finger that stays down between calls, while frames go by. Points are in canvas units, from the thing's top left corner.
    void FingerDown(const QString& what, std::optional<QPoint> at = {}); // by default in its middle
    void FingerTo(const QString& what, std::optional<QPoint> at = {});
    void FingerBy(QPoint by);
    void FingerUp();                                               // and waits until the app has come to rest
    void Hold(const QString& what, std::optional<QPoint> at = {}); // until the app takes it for more than a tap
    // Several fingers at once, each by its number, and keys that stay down. Time passes only by Frames.
    void TouchDown(int finger, const QString& what) { Ask("touch-down", what, finger); }
    void TouchBy(int finger, QPoint by);
    void TouchUp(int finger) { Ask("touch-up", {}, finger); }
    void KeyDown(Qt::Key key) { Ask("key-down", {}, int(key)); }
    void KeyUp(Qt::Key key) { Ask("key-up", {}, int(key)); }
    // In a palace, with things named as Visitor names them (visitor.h).
    bool SeesThing(const QString& what) { return Ask("sees-thing", what).toBool(); }
    void TapThing(const QString& what) { Ask("tap-thing", what); }
    void WalkTo(const QString& what) { Ask("walk-to", what); }
    // Presses and comes back at once, for what happens while the server is asked.
    void Tap(const QString& what) { Ask("press", what); }

    void WaitFor(const QString& what) { Ask("wait", what); } // and until nothing moves
    void WaitUntilGone(const QString& what) { Ask("wait-gone", what); }
    void WaitUntil(const QString& awaited, const std::function<bool()>& done, int framesBetween = 5);
    void Settle() { Ask("settle"); } // until nothing moves and every request is answered
    void Frames(int count) { Ask("frames", {}, count); }
    // 60 at each start. A low one gets through animations at little cost.
    void SetFrameRate(int perSecond) { Ask("frame-rate", {}, frameRate = perSecond); }
    void Pass(std::chrono::seconds time); // in one frame; also while the app is closed
    void SetClock(const QDateTime& to, const QString& timeZone = "UTC");
    const QDateTime& Now() const;

    bool Sees(const QString& what) { return Ask("sees", what).toBool(); }
    bool HasInSight(const QString& what) { return Ask("has-in-sight", what).toBool(); } // without scrolling
    QStringList Texts(const QString& within = {}) { return Ask("texts", within).toVariant().toStringList(); }
    QString Text(const QString& what) { return Texts(what).join(' '); }
    QVariant Property(const QString& what, const QString& name) { return Ask("property", what, name).toVariant(); }
    bool CanPress(const QString& what) { return Property(what, "interactable").toBool(); }
    QStringList OpenedUrls() { return Ask("opened").toVariant().toStringList(); }
    QStringList TakeErrors() { return std::exchange(errors, {}); } // for a test that expects some
    // build/pictures/NAME[-tablet]-light.png and -dark.png
    void Pictures(const QString& name) { Ask("pictures", name); }

    void SetPaused(bool paused) { Ask("device", "paused", paused); }
    void Turn(DeviceOrientation orientation); // the picture follows where the app allows it
    void SetOnline(bool online) { Ask("device", "online", online); }
    void SetDarkMode(bool dark) { Ask("device", "dark", dark); }
    void SetKeyboard(double height) { Ask("device", "keyboard", height); }
    // As in the system's settings: the app learns of it when it starts or comes back. At first it is denied, so that nothing asks.
    void SetNotificationsPermission(PermissionStatus status) { NotificationCenter::WritePermission(dataFolder, status); }
    NotificationCenter::Lists Notifications();
    // In place of server.Set(), which would also set the server's clock back.
    void Switch(backend::Switches switches);

    // For a kill in the middle of an order: Send it, Kill.
    void Send(const QString& verb, const QString& what = {}, const QJsonValue& value = {});
    QJsonValue Ask(const QString& verb, const QString& what = {}, const QJsonValue& value = {});

    QTemporaryDir files;
    const QString dataFolder = files.filePath("app");
    backend::LocalServer& server;
    QProcessEnvironment environment; // of the next start

private:
    void PrepareDevice();
    bool IsRunning() const { return app.state() != QProcess::NotRunning; }
    void MoveClocks(const QDateTime& to);
    void CatchUp();
    QProcess app;
    QDateTime appTime; // behind the world's after another device was in use
    QString zone = "UTC";
    int frameRate = 60;
    QStringList errors;
};

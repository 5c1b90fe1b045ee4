// The app as journeys run it: the real one, whose frames are stepped by orders that come on standard input, a line of JSON
// each. Every order gets a line in reply. Between two orders the app's time stands still.
#include <QDeadlineTimer>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QQuickItem>
#include <QQuickWindow>
#include <QSocketNotifier>
#include <QTest>
#include <QThread>
#include <iostream>
#include "engine/canvas/input.h"
#include "engine/device/chance.h"
#include "engine/device/clock.h"
#include "engine/files/write_queue.h"
#include "engine/runtime.h"
#include "engine/scene/background.h"
#include "engine/video/media_player.h"
#include "engine/web/web_pace.h"
#include "engine_layer/assets_controller.h"
#include "framework/core/corvane.h"
#include "start/launch.h"
#include "tests/support/patience.h"
#include "tests/support/touchables.h"
#include "tests/support/user.h"
#include "tests/support/visitor.h"
#include "ui/controls/ui_control.h"
#include "ui/themes/theme.h"

namespace {
// TakeOrder reads a line, Do carries it out, and whatever needs time goes through Frame or Step.
// Waiting is built on Until, which throws when its patience ends; TakeOrder turns the exception
// into the reply's "failure", so the app lives on and can take the next order.
class Driver final : public QObject {
public:
    explicit Driver(Runtime& r) : QObject(&r.window), runtime(r), user(r.window.Surface()) {
        Chance::Seed(1); // the same luck each time
        runtime.device.urlOpener = [this](const QUrl& url) { openedUrls += url.toString(QUrl::FullyEncoded); };
        // A pattern of 100 and 50 is kept as the text "100 50", one text for each vibration.
        runtime.device.OnVibrate.Add({life.get(), [this](const std::vector<int>& pattern) {
                                          QStringList times;
                                          for (int time : pattern) times << QString::number(time);
                                          vibrations << times.join(' ');
                                      }});
        if (QGuiApplication::platformName() != "offscreen") runtime.window.FitScreen(); // as for a user
        connect(&orders, &QSocketNotifier::activated, this, &Driver::TakeOrder);
        // Called directly and not through the notifier, so it blocks until the first line has
        // come.
        TakeOrder(); // the first one sets the clock, before the app reads it
    }

private:
    void TakeOrder() {
        // Carrying out an order runs the event loop, where a further line would otherwise start a
        // second order inside the first.
        orders.setEnabled(false);
        std::string line;
        // The end of the input is the order to quit; Journey::Quit closes its end of the pipe for
        // that. There is no reply then, and the notifier stays off.
        if (!std::getline(std::cin, line)) {
            WebPace::SetLatency(0); // no more time will pass
            return runtime.device.Quit();
        }
        auto order = QJsonDocument::fromJson(QByteArray::fromStdString(line)).object();
        QJsonObject reply;
        try {
            reply["value"] = Do(order["do"].toString(), order["what"].toString(), order["value"]);
            AwaitTheOutside();
        } catch (const std::exception& error) { reply["failure"] = error.what(); }
        reply["now"] = Clock::Now().toMSecsSinceEpoch();
        // The exchange empties the list, so each error is reported once, with the first reply
        // after it.
        reply["errors"] = QJsonArray::fromStringList(std::exchange(errors, {}));
        // Compact JSON has no line breaks, so a reply is one line, and endl flushes it to the test
        // that waits for it.
        std::cout << QJsonDocument(reply).toJson(QJsonDocument::Compact).toStdString() << std::endl;
        orders.setEnabled(true);
    }

    // The verbs in the first block return their answer straight away. The others run through the
    // chain below and end in a null value, which tells the test only that the order is done.
    QJsonValue Do(const QString& verb, const QString& what, const QJsonValue& value) {
        if (verb == "sees") return user.Find(what) != nullptr;
        if (verb == "has-in-sight") return user.HasInSight(what);
        if (verb == "texts") return QJsonArray::fromStringList(user.Texts(what));
        if (verb == "property") return QJsonValue::fromVariant(user.Get(what).property(qPrintable(value.toString())));
        if (verb == "sees-thing") return Visitor::Find(what) != nullptr;
        if (verb == "clipboard") return runtime.device.ClipboardText();
        // Vibrations are handed out once and then forgotten, while the opened addresses pile up
        // for the whole run.
        if (verb == "vibrations") return QJsonArray::fromStringList(std::exchange(vibrations, {}));
        if (verb == "opened") return QJsonArray::fromStringList(openedUrls);
        if (verb == "window-place") return PlaceOfWindow();
        if (verb == "window-fault") return FaultOfWindow();
        if (verb == "touchables") return touchables.List();
        if (verb == "is-at-rest") return IsAtRest();

        if (verb == "wait") {
            WaitFor(what);
        } else if (verb == "wait-gone") {
            Until("\"" + what + "\" to go", [&] { return !user.Find(what); });
        } else if (verb == "settle") {
            Settle();
        } else if (verb == "press") {
            WaitToTouch(what);
            user.Press(what);
        } else if (verb == "press-now") {
            // Unlike "press", this does not wait for the thing, so it can press while input is
            // blocked or something still moves.
            user.Press(what);
        } else if (verb == "type") {
            WaitToTouch(what);
            user.Type(what, value.toString());
        } else if (verb == "drag") {
            WaitToTouch(what);
            user.Drag(what, *PointIn(value));
        } else if (verb == "finger-down") {
            WaitToTouch(what);
            user.FingerDown(what, PointIn(value));
        } else if (verb == "finger-to") {
            MoveFinger(user.PointOf(what, PointIn(value)));
        } else if (verb == "finger-by") {
            // The way comes in canvas units and the finger is in the window's. With a scale of 2
            // and the finger at (100, 200), a value of [10, -5] leads to (120, 190).
            MoveFinger(user.Finger() + *PointIn(value) * runtime.device.Profile().CanvasScale());
        } else if (verb == "finger-up") {
            user.FingerUp();
        } else if (verb == "key") {
            user.Key(Qt::Key(value.toInt()));
        } else if (verb == "key-down") {
            user.KeyDown(Qt::Key(value.toInt()));
        } else if (verb == "key-up") {
            user.KeyUp(Qt::Key(value.toInt()));
        } else if (verb == "touch-down") {
            WaitToTouch(what);
            user.TouchDown(value.toInt(), user.PointOf(what));
        } else if (verb == "touch-by") {
            // The value holds x, y and then the finger's number: [30, 0, 2] moves finger 2 by 30
            // canvas units to the right. PointIn reads just the first two.
            user.TouchTo(value[2].toInt(), user.Touch(value[2].toInt()) + *PointIn(value) * runtime.device.Profile().CanvasScale());
        } else if (verb == "touch-up") {
            user.TouchUp(value.toInt());
        } else if (verb == "tap-thing") {
            visitor.Tap(what);
        } else if (verb == "walk-to") {
            // An array gives a place on the floor, whose second number is the third coordinate.
            // Anything else means the middle of the named thing.
            visitor.WalkTo(value.isArray() ? Vector3{value[0].toDouble(), 0, value[1].toDouble()} : Visitor::MiddleOf(Visitor::Get(what)));
        } else if (verb == "gesture") {
            touchables.Do(what, value.toObject());
        } else if (verb == "lockstep") {
            BeginLockstep(unsigned(value.toInt()));
        } else if (verb == "latency") {
            WebPace::SetLatency(value.toDouble());
        } else if (verb == "frames") {
            for (int i = 0; i < value.toInt(); ++i) Frame();
        } else if (verb == "frame-rate") {
            frame = 1 / value.toDouble();
        } else if (verb == "pass") {
            // The whole time goes by in one step, however long it is. The queued writes are
            // finished before the reply, because the test may read the app's files next, as
            // Journey::Notifications does after passing 0 seconds.
            Step(value.toDouble());
            WriteQueue::Finish();
        } else if (verb == "clock") {
            // The value is in milliseconds since 1970 and what names the zone: 1741944413000 with
            // "UTC" is 14 March 2025, 9:26:53. Such a number is too large for toInt, which would
            // give 0.
            Clock::SetNow(QDateTime::fromMSecsSinceEpoch(value.toInteger()));
            Clock::SetZone(QTimeZone(what.toUtf8()));
        } else if (verb == "device") {
            ChangeDevice(what, value);
        } else if (verb == "window") {
            TreatWindow(what);
        } else if (verb == "pictures") {
            Pictures(what);
        } else {
            throw std::runtime_error("no such order: " + verb.toStdString());
        }
        return {};
    }

    // Anything but an array means no point, which finger-down and finger-to accept. Drag,
    // finger-by and touch-by dereference the result, so their value has to be an array.
    static std::optional<QPoint> PointIn(const QJsonValue& value) {
        return value.isArray() ? std::optional(QPoint(value[0].toInt(), value[1].toInt())) : std::nullopt;
    }

    // The way is cut into ten frames, so that the app sees a movement and not a jump. Each point
    // is reckoned from the start, so rounding does not add up: from 0 to 25 it goes 3, 5, 8 and so
    // on, and the last step lands exactly on 25.
    void MoveFinger(QPoint to) {
        constexpr int steps = 10;
        const auto from = user.Finger();
        for (int step = 1; step <= steps; ++step) {
            user.FingerTo(from + (to - from) * step / steps);
            Frame();
        }
    }

    // The templates are prepared in as many frames as the machine needs, so no time passes in those.
    void BeginLockstep(unsigned seed) {
        // Set before the first step, which already has to wait for the server and the other
        // threads.
        isInLockstep = true;
        SpareTime::share = std::chrono::hours(1); // so that a slow machine needs no more frames
        // From here on the luck follows from the test's seed, however much was drawn before.
        Chance::Seed(seed);
        Step(0); // which makes the app's context
        const auto assets = Corvane::Get<IAssetsController>();
        // A frame counts as spare when the bundle is loaded or nobody is loading it. While it
        // loads the count stands still, so a slow load adds frames and none of the ten is lost to
        // it.
        for (int spare = 0; spare < 10; Step(0))
            if (assets->CheckBundleLoaded(ui::UIBundle) || !assets->CheckBundleLoadedOrLoading(ui::UIBundle)) ++spare;
    }

    // In lockstep the app's time stands still while the server or another thread is at work, so that a busy machine changes nothing.
    void AwaitTheOutside() {
        if (!isInLockstep) return;
        Background::Finish();
        // The answers arrive as events, so they have to be processed for the wait to end. When
        // patienceMs have gone by, it carries on without a failure.
        for (const QDeadlineTimer end(patienceMs); WebPace::AwaitsServer() && !end.hasExpired();) {
            QThread::msleep(1);
            QCoreApplication::processEvents();
        }
    }

    // The order matters: events and, in lockstep, the outside's answers come first, so that the
    // stage meets them in this very frame. The animations then pass the same time as the stage.
    void Step(double seconds) {
        QCoreApplication::processEvents();
        AwaitTheOutside();
        runtime.stage.Step(seconds);
        animations.Pass(seconds);
    }

    // As fast as it goes; but while the server has yet to answer or a film runs, no faster than real time.
    void Frame() {
        // Outside lockstep a pending request makes a frame one real millisecond long, and the
        // app's time moves by 0.001 seconds. A running film makes it 10 milliseconds, in lockstep
        // too. Otherwise there is no sleep and the full frame passes, so 60 frames are a second by
        // default but only 0.06 seconds while the server is asked.
        const int milliseconds = IsAwaiting() && !isInLockstep ? 1 : MediaPlayer::IsAnyBusy() ? 10 : 0;
        if (!milliseconds) return Step(frame);
        QThread::msleep(milliseconds);
        Step(milliseconds / 1000.);
    }

    // There are two limits: 60 seconds of the app's time, which fast frames use up quickly, and
    // patienceMs of real time, for when frames are short or pass no time. The condition is checked
    // before the first frame, so nothing moves if it already holds.
    void Until(const QString& awaited, const std::function<bool()>& done) {
        const double longEnough = runtime.stage.Time() + 60;
        for (const QDeadlineTimer end(patienceMs); !done(); Frame())
            if (runtime.stage.Time() > longEnough || end.hasExpired())
                throw std::runtime_error(("waited in vain for " + awaited + "; to be seen: " + user.Texts().join(" | ")).toStdString());
    }

    void WaitFor(const QString& what) {
        Until("\"" + what + "\"", [&] { return user.Find(what) && !runtime.stage.tweens.IsAnyEnding(); });
    }

    // Stricter than WaitFor: a thing may be there and at rest while input is still blocked, and a
    // touch would then be lost.
    void WaitToTouch(const QString& what) {
        Until("\"" + what + "\" to take touches",
              [&] { return !Input::IsBlocked() && !runtime.stage.tweens.IsAnyEnding() && user.Find(what); });
    }

    static bool IsAwaiting() { return Web::InFlight() || Background::InFlight(); }
    bool IsAtRest() const { return !IsAwaiting() && !runtime.stage.tweens.IsAnyEnding(); }

    // Until nothing has been under way for some frames: what one frame ends, the next may take up.
    void Settle() {
        // It takes six quiet checks in a row, with five frames between them. One check that finds
        // something under way sets the count back to 0.
        int quiet = 0;
        Until("the app to come to rest", [&] {
            quiet = IsAtRest() ? quiet + 1 : 0;
            return quiet > 5;
        });
    }

    void ChangeDevice(const QString& what, const QJsonValue& value) {
        auto& device = runtime.device;
        if (what == "paused") {
            // Focus and pause are no part of the profile, so they are told to the device directly.
            // The focus changes first, both on leaving and on coming back.
            device.Focus(!value.toBool());
            return device.Pause(value.toBool());
        }
        device.Change([&](DeviceProfile& profile) {
            if (what == "dark") profile.darkMode = value.toBool();
            if (what == "orientation") profile.orientation = DeviceOrientation(value.toInt());
            if (what == "online") profile.online = value.toBool();
            if (what == "keyboard") profile.keyboardHeight = value.toDouble();
        });
    }

    QJsonValue PlaceOfWindow() const {
        const QRect place = runtime.window.Surface().geometry();
        return QJsonArray{place.x(), place.y(), place.width(), place.height()};
    }

    // Empty when it lies on the screen with its frame, and the picture fills it.
    QString FaultOfWindow() const {
        const auto& window = runtime.window.Surface();
        const auto& canvas = dynamic_cast<QQuickItem&>(runtime.stage.Top()->Body());
        const auto text = [](QRect r) { return QString("%1x%2+%3+%4").arg(r.width()).arg(r.height()).arg(r.x()).arg(r.y()); };
        const QRect screen = window.screen()->availableGeometry(), frame = window.frameGeometry();
        if (!screen.contains(frame)) return QString("its frame %1 is not on the screen %2").arg(text(frame), text(screen));
        const QRect picture = canvas.mapRectToScene(canvas.boundingRect()).toAlignedRect(), whole({}, window.size());
        // Each must contain the other to within a pixel, as toAlignedRect rounds outwards. In a
        // window 375 wide, a picture from the left edge may be 374 to 376 wide, but 373 leaves a
        // gap and 377 sticks out.
        const bool fills = picture.adjusted(-1, -1, 1, 1).contains(whole) && whole.adjusted(-1, -1, 1, 1).contains(picture);
        return fills ? QString() : QString("its picture is %1 in a window of %2").arg(text(picture), text(whole));
    }

    // As the user does on a desktop with a window manager, which takes its time.
    void TreatWindow(const QString& how) {
        auto& window = runtime.window.Surface();
        // The wait runs the event loop, through which the desktop's answer comes.
        const auto await = [&](const std::function<bool()>& done) {
            if (!QTest::qWaitFor(done, patienceMs)) throw std::runtime_error("the desktop does not " + how.toStdString());
        };
        // A changed size is the sign that the desktop has obeyed. Maximising a window that is
        // already maximised would therefore wait in vain and fail.
        const QSize before = window.size();
        if (how == "maximise") {
            window.showMaximized();
            await([&] { return window.size() != before; });
        } else if (how == "restore") {
            window.showNormal();
            await([&] { return window.size() != before; });
        } else if (how == "look away") {
            // Kept in a member, so that it holds the focus after this order has ended and until
            // "look back" drops it.
            otherWindow = std::make_unique<QWindow>();
            otherWindow->resize(200, 100);
            otherWindow->show();
            await([&] { return otherWindow->isActive(); });
        } else if (how == "look back") {
            window.requestActivate();
            await([&] { return window.isActive(); });
            otherWindow.reset();
        } else {
            throw std::runtime_error("no such treatment: " + how.toStdString());
        }
        // One frame for the app to take in its new size or focus before the reply goes out.
        Step(frame);
    }

    // Takes four pictures: for "list" they are list-light, list-dark, list-tablet-light and
    // list-tablet-dark. The profile is copied at the start, since the loop replaces the device's
    // own, and it is put back with the theme at the end.
    void Pictures(const QString& name) {
        auto before = runtime.device.Profile();
        const auto theme = ui::Theme::Current();
        for (bool tablet : {false, true}) {
            auto shape = tablet ? DeviceProfile::Tablet() : DeviceProfile::Phone();
            shape.keyboardHeight = before.keyboardHeight;
            if (before.IsLandscape()) {
                shape.size.transpose();
                shape.orientation = DeviceOrientation::LandscapeLeft;
                shape.screenOrientation = DeviceScreenOrientation::LandscapeLeft;
            }
            runtime.device.Change([&](DeviceProfile& profile) { profile = shape; });
            for (bool dark : {false, true}) {
                ui::Theme::SetTheme(dark ? ui::ThemeType::Dark : ui::ThemeType::Light);
                // The stage is brought up to date without its time moving on. The animations alone
                // then get a second, so that a short change of colours is over before the picture
                // is taken.
                Step(0);
                QCoreApplication::processEvents();
                animations.Pass(1);
                user.Picture(name + (tablet ? "-tablet" : "") + (dark ? "-dark" : "-light"));
            }
        }
        runtime.device.Change([&](DeviceProfile& profile) { profile = before; });
        ui::Theme::SetTheme(theme);
        Step(0);
    }

    double frame = 1. / 60; // seconds
    bool isInLockstep = false;
    Runtime& runtime;
    User user;
    // It refers to user and so has to be declared after it. The callback lets frames go by, here
    // as in touchables.
    Visitor visitor{user, [this] { Frame(); }};
    std::unique_ptr<QWindow> otherWindow;
    Touchables touchables{runtime.window.Surface(), [this] { Frame(); }};
    SteppedAnimations animations;
    QSocketNotifier orders{0, QSocketNotifier::Read};
    QStringList openedUrls, errors;
    QStringList vibrations;
    // The vibration listener is registered with this object's raw pointer, so it is held for as
    // long as the driver lives.
    std::shared_ptr<Object> life = Make<Object>();
    // It writes to errors and is declared after it, so it is gone before the list is.
    Console::Listener listener{[this](const Console::Line& line) {
        if (line.IsFault()) errors += line.text;
    }};
};
}

int main(int argc, char** argv) {
    // Nobody deletes the driver here: the window is its parent and takes it along.
    return start::launch(argc, argv, [](Runtime& runtime) { new Driver(runtime); });
}

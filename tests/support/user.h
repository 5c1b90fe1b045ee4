#pragma once
#include <QAnimationDriver>
#include <QPoint>
#include <QStringList>
#include <map>
#include <optional>

class QQuickItem;
class QQuickWindow;

// Somebody in front of the window: sees what is visible, and presses and types with real events.
//
// A thing is called by its name in the template or by the text it shows. "LoginScreen > back" looks inside another one,
// "option#2" takes the third of its name; otherwise the foremost counts.
class User {
public:
    explicit User(QQuickWindow& w) : window(w) {}
    QQuickItem* Find(const QString& what) const;
    // These throw when it is not to be seen.
    QQuickItem& Get(const QString& what) const;
    QStringList Texts(const QString& within = {}) const;
    bool HasInSight(const QString& what) const;           // all of it, without scrolling
    void Press(const QString& what);                      // scrolls to it first
    void Type(const QString& field, const QString& text); // in place of what is there
    void Drag(const QString& what, QPoint by);            // in canvas units
    void Key(Qt::Key key);
    // Goes on typing by an input method, which hands this over only once the field loses the keys.
    void Compose(const QString& text);
    // A finger that stays down. Its points are the window's.
    QPoint PointOf(const QString& what, std::optional<QPoint> at = {}) const; // in canvas units from its corner, or its middle
    QPoint Finger() const { return finger; }
    void FingerDown(const QString& what, std::optional<QPoint> at = {}); // scrolls to it first, unless a point is given
    void FingerTo(QPoint point);
    void FingerUp();
    // Several fingers at once, each by its number; and keys that stay down.
    void TouchDown(int number, QPoint point);
    void TouchTo(int number, QPoint point);
    void TouchUp(int number);
    QPoint Touch(int number) const { return touches.at(number); }
    void KeyDown(Qt::Key key);
    void KeyUp(Qt::Key key);
    // Writes build/pictures/NAME.png: reduced, or at a pixel a canvas unit where QUORVIA_FULL_PICTURES is set.
    void Picture(const QString& name);

private:
    QPoint Reach(QQuickItem& item);
    void SendTouches(int changed, Qt::TouchPointState state);
    QQuickWindow& window;
    QPoint finger;
    std::map<int, QPoint> touches;
};

// Lets the templates' own animations follow the stage's time instead of the clock on the wall.
class SteppedAnimations final : public QAnimationDriver {
public:
    SteppedAnimations() { install(); }
    void Pass(double seconds) {
        if (!isRunning()) return;
        passed += seconds;
        advance();
    }
    qint64 elapsed() const override { return qint64(passed * 1000); }

private:
    void start() override {
        passed = 0;
        QAnimationDriver::start();
    }
    double passed = 0;
};

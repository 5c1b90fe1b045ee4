#pragma once
#include <QElapsedTimer>
#include <QObject>
#include <QTimer>

class QQuickWindow;

// Steps the stage by the clock, once with each frame that the screen takes, just before it is drawn: so what moves does so
// evenly. A timer steps it while nothing is drawn, which is ten times a second when the window is not to be seen, and also
// where drawing does not wait for a screen. What has arrived from outside is handed on at once.
// Minimised, it is stepped four times a second, and no time passes, as for a phone's apps in the background.
class FramePace : public QObject {
public:
    FramePace(QQuickWindow& window, QObject* parent);
    ~FramePace() override;
    void Start(); // nothing, when it runs already

private:
    bool eventFilter(QObject* watched, QEvent* event) override;
    void Step(double periodsToTheNext);
    void StepSoon();
    bool IsAway() const;
    double Period() const; // in milliseconds, of a frame
    QQuickWindow& window;
    QTimer timer;
    QElapsedTimer sinceStep, sinceDrawing;
    int tooEarly = 0; // frames in a row that came sooner than a screen would take them
};

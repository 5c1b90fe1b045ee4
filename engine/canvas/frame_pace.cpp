#include "engine/canvas/frame_pace.h"
#include <QEvent>
#include <QQuickWindow>
#include <QScreen>
#include "engine/scene/stage.h"
#include "engine/scene/wake.h"

constexpr int framesToBeSure = 10; // the first few are only queued, also by a screen that keeps its pace
constexpr double patience = 1.5;   // with a frame that is due, in periods, before the timer steps in

static double millisecondsSince(const QElapsedTimer& moment) { return moment.isValid() ? double(moment.nsecsElapsed()) / 1e6 : 1e6; }

FramePace::FramePace(QQuickWindow& w, QObject* parent) : QObject(parent), window(w) {
    timer.setTimerType(Qt::PreciseTimer);
    timer.setSingleShot(true);
    connect(&timer, &QTimer::timeout, this, [this] { Step(1); });
}

void FramePace::Start() {
    if (sinceStep.isValid()) return;
    sinceStep.start();
    window.installEventFilter(this);
    StageWaker::Set([this] { QMetaObject::invokeMethod(this, &FramePace::StepSoon, Qt::QueuedConnection); });
    timer.start(0);
}

FramePace::~FramePace() { StageWaker::Set({}); }

bool FramePace::IsAway() const { return window.windowStates().testFlag(Qt::WindowMinimized); }

double FramePace::Period() const {
    if (IsAway()) return 250;
    if (!window.isExposed()) return 100;
    return 1000. / std::clamp(qRound(window.screen()->refreshRate()), 1, Stage::Now().targetFrameRate);
}

bool FramePace::eventFilter(QObject*, QEvent* event) {
    if (event->type() != QEvent::UpdateRequest || IsAway()) return false; // some desktops go on drawing it
    const bool isEarly = millisecondsSince(sinceDrawing) < 0.6 * Period();
    sinceDrawing.start();
    if (tooEarly < framesToBeSure) {
        tooEarly = isEarly ? tooEarly + 1 : 0;
        Step(patience);
    }
    return false;
}

void FramePace::Step(double periodsToTheNext) {
    constexpr double longestFrame = 1. / 3; // after a stall, things go on where they were
    const double seconds = millisecondsSince(sinceStep) / 1000;
    sinceStep.start();
    Stage::Now().Step(IsAway() ? 0 : std::min(seconds, longestFrame));
    timer.start(std::max(0, qRound(Period() * periodsToTheNext - millisecondsSince(sinceStep))));
}

void FramePace::StepSoon() { timer.start(0); }

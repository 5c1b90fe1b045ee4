#pragma once
#include <gmock/gmock.h>
#include <QDir>
#include <QFile>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTemporaryDir>
#include <QTest>
#include <QUrl>
#include "engine/canvas/panel.h"
#include "engine/device/clock.h"
#include "engine/files/storage.h"
#include "engine/runtime.h"
#include "engine_layer/logging.h"
#include "framework/core/corvane.h"
#include "tests/support/printers.h"

// An empty data folder, a clock that stands on 14 March 2025 at 09:26:53 UTC until frames move it, the same luck each time,
// and an ear on the console.
class FreshTest : public testing::Test {
protected:
    FreshTest();
    ~FreshTest() override;

    static inline std::vector<std::string> errors; // what callbacks threw, and what is wrong in a template
    std::vector<std::string> printed;              // every line on the console
    QTemporaryDir files;                           // the data folder is its "data"

private:
    Console::Listener listener;
};

// The same with the whole engine (device, stage, window, templates) as a phone, whose time the test moves, and a finger.
// A context that still runs at the end is stopped.
class StageTest : public FreshTest, protected Runtime {
protected:
    explicit StageTest(DeviceProfile profile = DeviceProfile::Phone());
    ~StageTest() override;

    void Frames(int count = 1, double seconds = 1. / 60);
    // Frames for what another thread or a server does meanwhile. Throws when it does not come.
    void FramesUntil(const std::function<bool()>& done);
    void AnswerRequests();                       // until no web request is in flight, nor work on another thread
    void SetPermission(PermissionStatus status); // for reminders, in the system's settings
    // A template of this text.
    QString Template(const QString& text);
    QPoint PointOf(Panel& panel, QPointF part = {0.5, 0.5});
    void Press(Panel& panel) { QTest::mouseClick(&window.Surface(), Qt::LeftButton, {}, PointOf(panel)); }

    double waitingFrame = 0;         // the seconds that pass in each of those; a test of a time-out lets some
    std::vector<QString> openedUrls; // none is really opened

private:
    int made = 0;
};

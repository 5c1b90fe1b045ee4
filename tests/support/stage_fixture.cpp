/*
 * Gives each test the same starting state. The clock, the folders, the random seed and the logging
 * are shared by the whole process, so they are set anew for each test, and several are reset after
 * it. On top of that, a stage test moves the engine itself, by a number of frames or until a
 * condition holds.
 */
#include "tests/support/stage_fixture.h"
#include <QDeadlineTimer>
#include <QThread>
#include "engine/canvas/appearance.h"
#include "engine/canvas/art.h"
#include "engine/canvas/input.h"
#include "engine/cloud/cloud.h"
#include "engine/device/chance.h"
#include "engine/scene/background.h"
#include "tests/support/patience.h"

FreshTest::FreshTest() :
    listener([this](const Console::Line& line) {
        printed.push_back(line.text.toStdString());
        if (line.IsFault()) errors.push_back(printed.back());
    }) {
    // errors is static, so faults of the test before would still be in it.
    errors.clear();
    Console::Capture();
    Console::SetQuiet(true);
    Storage::SetFolders({.data = files.filePath("data")});
    Clock::SetNow(QDateTime({2025, 3, 14}, {9, 26, 53}, Qt::UTC));
    Clock::SetZone(QTimeZone::utc());
    Chance::Seed(1);
    SpareTime::share = std::chrono::hours(1); // so that a slow machine needs no more frames
    Logging = {};
}

FreshTest::~FreshTest() {
    if (HasFailure())
        for (auto& line : printed) std::cerr << "console: " << line << '\n';
    Console::SetQuiet(false);
    Clock::Reset();
    Cloud::Reset();
    Logging = {};
}

StageTest::StageTest(DeviceProfile profile) : Runtime(std::move(profile)) {
    device.urlOpener = [this](const QUrl& url) { openedUrls.push_back(url.toString(QUrl::FullyEncoded)); };
    device.Change([](DeviceProfile& p) { p.notifications = PermissionStatus::Denied; }); // so that nothing asks
    installFonts();
    window.Show();
}

StageTest::~StageTest() {
    if (Corvane::IsRunning()) Stage::Guard("stop", Corvane::Stop);
    stage.Clear();
    Appearance::SetDark(false);
    Input::SetBlocked(false);
    Input::SetMultiTouchEnabled(true);
}

void StageTest::Frames(int count, double seconds) {
    for (int i = 0; i < count; ++i) {
        QCoreApplication::processEvents();
        stage.Step(seconds);
    }
}

void StageTest::FramesUntil(const std::function<bool()>& done) {
    // The condition is tested before the deadline, so a result that comes with the last frame
    // still counts. The deadline runs in real time, while the frames move the engine's time only
    // by waitingFrame.
    for (const QDeadlineTimer end(patienceMs); !done(); QThread::usleep(200)) {
        if (end.hasExpired()) throw std::runtime_error("what the test waits for has not come");
        Frames(1, waitingFrame);
    }
}

void StageTest::AnswerRequests() {
    FramesUntil([] { return Web::InFlight() + Background::InFlight() == 0; });
}

void StageTest::SetPermission(PermissionStatus status) {
    device.Pause(true);
    NotificationCenter::WritePermission(Storage::DataFolder(), status);
    device.Pause(false);
}

QString StageTest::Template(const QString& text) {
    auto path = files.filePath(QStringLiteral("T%1.qml").arg(++made));
    QFile file(path);
    if (!file.open(QFile::WriteOnly)) throw std::runtime_error("cannot write " + path.toStdString());
    file.write("import QtQuick\nimport Engine\n" + text.toUtf8());
    return path;
}

QPoint StageTest::PointOf(Panel& panel, QPointF part) {
    // part is a fraction of the panel's size: {0.25, 0.5} of 200 by 100 is the point 50, 50.
    auto at = panel.ToCanvas({panel.Size().width() * part.x(), panel.Size().height() * part.y()});
    return dynamic_cast<QQuickItem&>(stage.Top()->Body()).mapToScene(at).toPoint();
}

#include "engine_layer/application.h"
#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QThread>
#include "engine/device/desktop_notifications.h"
#include "engine/device/desktop_theme.h"
#include "engine/device/further_starts.h"
#include "engine/scene/wake.h"
#include "framework/core/corvane.h"

Application::Application(std::function<void()> start, DeviceProfile profile, std::function<void()> show) :
    runtime(std::move(profile)), startRoot(std::move(start)), showFirst(std::move(show)) {
    runtime.device.OnQuit.Add({life.get(), [this] {
                                   hasQuit = true;
                                   QCoreApplication::exit();
                               }});
}

Application::~Application() {
    runtime.stage.Clear();
    Corvane::Free();
}

void Application::Open() {
    showFirst();
    Stage::Post([this] { // after the first picture
        if (hasQuit) return;
        if (!Stage::Guard("start", startRoot)) return QCoreApplication::exit(EXIT_FAILURE);
        runtime.window.TellState(); // it was there before anybody listened
        StageWaker::Wake();         // what it has begun need not wait for a frame
    });
}

int Application::Run(Frames frames) {
    if (frames == Frames::ByTheClock) runtime.window.FitScreen();
    if (!Stage::Guard("first picture", [&] { runtime.stage.OpenScene([this] { Open(); }); })) return EXIT_FAILURE;
    runtime.window.Show();
    std::optional<FurtherStarts> furtherStarts;
    Stage::Post([&] { // once somebody hears of them
        if (!hasQuit) furtherStarts.emplace();
    });
    std::optional<DesktopNotifications> notifications;
    std::optional<DesktopTheme> theme;
    if (frames == Frames::ByTheClock) {
        notifications.emplace(runtime.notifications);
        theme.emplace();
        runtime.window.Run();
    }
    int result = hasQuit ? EXIT_SUCCESS : QCoreApplication::exec();
    if (!hasQuit) runtime.device.Quit(); // the desktop has ended us
    furtherStarts.reset();               // the next one waits until this one has gone
    runtime.window.Hide();
    FinishRequests();
    return result;
}

// What features save on quitting may still be on its way to the server.
void Application::FinishRequests() {
    QDeadlineTimer patience(patienceAtQuit);
    runtime.stage.Step(0);
    while (Web::InFlight() && !patience.hasExpired()) {
        QThread::msleep(2);
        QCoreApplication::processEvents();
        runtime.stage.Step(0);
    }
}

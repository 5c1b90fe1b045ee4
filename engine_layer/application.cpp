#include "engine_layer/application.h"
#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QThread>
#include "engine/device/desktop_notifications.h"
#include "framework/core/corvane.h"

Application::Application(std::function<void()> start, DeviceProfile profile) : runtime(std::move(profile)), startRoot(std::move(start)) {
    runtime.device.OnQuit.Add({life.get(), [this] {
                                   hasQuit = true;
                                   QCoreApplication::exit();
                               }});
}

Application::~Application() {
    runtime.stage.Clear();
    Corvane::Free();
}

int Application::Run(Frames frames) {
    if (!Stage::Guard("start", [&] { runtime.stage.OpenScene(startRoot); })) return EXIT_FAILURE;
    runtime.window.Show();
    std::optional<DesktopNotifications> desktop;
    if (frames == Frames::ByTheClock) {
        desktop.emplace(runtime.notifications);
        runtime.window.Run();
    }
    int result = hasQuit ? EXIT_SUCCESS : QCoreApplication::exec();
    if (!hasQuit) runtime.device.Quit(); // the desktop has ended us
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

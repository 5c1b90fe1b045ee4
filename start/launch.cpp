/*
 * Brings the app up and runs it: one process claims the data folder, while a further copy passes
 * its link on and leaves. The local server comes up when the cloud asks for it or when no project
 * is set, and launch owns it for the whole run.
 */
#include "start/launch.h"
#include <QDeadlineTimer>
#include <QThread>
#include <future>
#include "backend/server_library.h"
#include "engine/device/further_starts.h"
#include "engine/device/late_library.h"
#include "engine/device/process.h"
#include "engine/files/storage.h"
#include "engine_layer/application.h"
#include "start/local_cloud.h"
#include "start/root.h"
#include "start/view/launch_picture.h"

namespace start {

using Server = std::unique_ptr<backend::LoadedServer>;

static Server startServer() {
    auto& newServer = entryOfLateLibrary<decltype(backend::newLoadedServer)>(QUORVIA_LOCAL_SERVER, "newLoadedServer");
    return Server(newServer({.dataFolder = Storage::DataPath("server"), .readsLessonsLate = true}));
}

int launch(int argc, char** argv, const std::function<void(Runtime&)>& takeOver) {
    Process process(argc, argv, "Quorvia", QUORVIA_VERSION);
    const auto link = argc > 1 ? QString::fromLocal8Bit(argv[1]) : QString();
    // Each continue leads to a sleep of 20 ms, so 10 seconds allow at most about 500 rounds. Both
    // ways out are tried in each: the other copy may free the folder, or become ready to take the
    // link.
    for (const QDeadlineTimer patience(std::chrono::seconds(10)); !process.ClaimDataFolder(); QThread::msleep(20)) {
        if (FurtherStarts::HandOver(link)) return EXIT_SUCCESS;
        if (!patience.hasExpired()) continue; // the other copy is just starting, or ending
        Console::Print(Console::Kind::Error, "Quorvia is running already, with the data in " + Storage::DataFolder());
        return EXIT_FAILURE;
    }

    // Started only when no other cloud is set, on a thread, while the splash is made. It outlives the app's last save.
    Server server;
    // Destroyed before the server slot, and its destructor waits for the thread. Both outlive the
    // application, which is made later.
    std::future<Server> starting;
    Cloud::SetLocalServer([&] {
        // get() empties the future even when it throws, so the next call starts the server here.
        server = starting.valid() ? starting.get() : startServer(); // after a failure, once more
        Console::Print(Console::Kind::Message, "The local server's outbox and switches: " + server->Settings().serverUrl);
        return cloudSettingsOf(*server);
    });

    auto profile = DeviceProfile::FromEnvironment();
    profile.launchLink = link;
    const auto startApp = [&] {
        makeRoot()->Start();
        // Start() may have asked for the server already.
        if (server || starting.valid() || !qEnvironmentVariableIsEmpty("QUORVIA_PROJECT")) return;
        starting = std::async(std::launch::async, startServer);
    };
    Application application(startApp, profile, showLaunchPicture);
    if (takeOver) takeOver(application.runtime);
    return application.Run(takeOver ? Application::Frames::ByHand : Application::Frames::ByTheClock);
}
}

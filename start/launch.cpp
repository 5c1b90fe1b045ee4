#include "start/launch.h"
#include "engine/device/process.h"
#include "engine/files/storage.h"
#include "engine_layer/application.h"
#include "start/local_cloud.h"
#include "start/root.h"

namespace start {

int launch(int argc, char** argv, const std::function<void(Runtime&)>& takeOver) {
    Process process(argc, argv, "Quorvia", QUORVIA_VERSION);
    if (!process.ClaimDataFolder()) {
        Console::Print(Console::Kind::Error, "Quorvia is running already, with the data in " + Storage::DataFolder());
        return EXIT_FAILURE;
    }

    // Started only when no other cloud is set, and after the first picture. It outlives the app's last save.
    std::optional<backend::LocalServer> server;
    Cloud::SetLocalServer([&] {
        server.emplace(backend::ServerOptions{.dataFolder = Storage::DataPath("server")});
        Console::Print(Console::Kind::Message, "The local server's outbox and switches: " + server->BaseUrl());
        return cloudSettingsOf(*server);
    });

    auto profile = DeviceProfile::FromEnvironment();
    if (argc > 1) profile.launchLink = QString::fromLocal8Bit(argv[1]);
    Application application([] { makeRoot()->Start(); }, profile);
    if (takeOver) takeOver(application.runtime);
    return application.Run(takeOver ? Application::Frames::ByHand : Application::Frames::ByTheClock);
}
}

#include "start/launch.h"
#include "engine/process.h"
#include "framework/core/corvane.h"
#include "framework/engine_layer/application.h"
#include "framework/engine_layer/torvik_app_extension.h"

namespace start {

int launch(int argc, char** argv, const std::function<void(Runtime&)>& takeOver) {
    Process process(argc, argv, "Quorvia", QUORVIA_VERSION);
    Application application([] { Corvane::Context()->AddExtension<TorvikAppExtension>().Start(); });
    if (takeOver) takeOver(application.runtime);
    return application.Run(takeOver ? Application::Frames::ByHand : Application::Frames::ByTheClock);
}
}

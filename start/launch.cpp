#include "start/launch.h"
#include "engine/process.h"
#include "framework/engine_layer/application.h"
#include "start/root.h"

namespace start {

int launch(int argc, char** argv, const std::function<void(Runtime&)>& takeOver) {
    Process process(argc, argv, "Quorvia", QUORVIA_VERSION);
    Application application([] { makeRoot()->Start(); });
    if (takeOver) takeOver(application.runtime);
    return application.Run(takeOver ? Application::Frames::ByHand : Application::Frames::ByTheClock);
}
}

#pragma once
#include <chrono>
#include "engine/runtime.h"

// All that main() needs besides a QGuiApplication that knows its version; the app's own is start/launch.cpp:
//   return Application([] { Corvane::Context()->AddExtension<TorvikAppExtension>().AddModule<MyModule>().Start(); }).Run();
class Application {
public:
    // `startRoot` makes and starts the root context, at first and after each restart. That takes a while, so what `showFirst`
    // makes is drawn before.
    explicit Application(
        std::function<void()> startRoot, DeviceProfile profile = DeviceProfile::FromEnvironment(), std::function<void()> showFirst = [] {});
    ~Application(); // frees the scene, then the context, without announcing a stop

    enum class Frames { ByTheClock, ByHand };
    // Until the app quits; gives main's result.
    int Run(Frames frames = Frames::ByTheClock);

    Runtime runtime;
    std::chrono::seconds patienceAtQuit{3}; // with web requests that are still under way

private:
    void Open();
    void FinishRequests();
    std::function<void()> startRoot, showFirst;
    std::shared_ptr<Object> life = Make<Object>();
    bool hasQuit = false;
};

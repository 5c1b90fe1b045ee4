#pragma once
#include <functional>

// Something has come from outside that the stage's next step hands on: whoever steps it may do so soon.
struct StageWaker {
    static void Wake(); // from any thread, on which it is called
    static void Set(std::function<void()> wake);
};

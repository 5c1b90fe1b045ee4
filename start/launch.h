#pragma once
#include <functional>

struct Runtime;

namespace start {

// Runs the app until it quits, and gives main's result. `takeOver`, when given, gets the engine before anything of the app
// is made, and steps the frames itself.
int launch(int argc, char** argv, const std::function<void(Runtime&)>& takeOver = {});
}

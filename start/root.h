#pragma once
#include "framework/core/context.h"

namespace start {

// The app's one context with all its modules, ready to be started.
std::shared_ptr<IContext> makeRoot();
}

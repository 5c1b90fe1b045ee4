#pragma once
#include <exception>
#include "framework/core/event.h"

namespace services {

struct LoadingFailureEvent {
    // The start has failed for a reason that the app has no words for: one for the crash reports.
    inline static constexpr Event<std::exception_ptr> Unexpected{type<LoadingFailureEvent>, "Unexpected"};
};
}

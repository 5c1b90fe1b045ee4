/*
 * Names the moments of the tour's screen that others can listen for; only Step carries a value,
 * and the other three are bare signals.
 */
#pragma once
#include "framework/core/event.h"

namespace onboarding {

struct GuidedTourScreenEvent {
    inline static constexpr Event<> Shown{type<GuidedTourScreenEvent>, "Shown"};
    inline static constexpr Event<int> Step{type<GuidedTourScreenEvent>, "Step"}; // the page reached; only when paging forward
    inline static constexpr Event<> Complete{type<GuidedTourScreenEvent>, "Complete"};
    inline static constexpr Event<> Skip{type<GuidedTourScreenEvent>, "Skip"};
};
}

/*
 * Tells the rest of the app which onboarding page is showing.
 */
#pragma once
#include "framework/core/event.h"

namespace onboarding {

struct AppOnboardingScreenEvent {
    inline static constexpr Event<int> StepShown{type<AppOnboardingScreenEvent>, "StepShown"}; // the page's place, from 0
};
}

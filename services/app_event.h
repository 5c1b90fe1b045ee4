/*
 * Declares the events of the app's life as constants that senders and listeners share. The
 * template argument of each Event is what it carries: nothing for most, an exception for the
 * failures, and a screen mode for the start of onboarding. The constants hold no state and enforce
 * no order among themselves.
 */
#pragma once
#include <exception>
#include "framework/core/event.h"

namespace onboarding {
// Declared without its values, which is enough to name it as an Event's argument and spares this
// header an include. A scoped enum declared like this has int beneath it, so its definition has to
// keep that type.
enum class AppOnboardingScreenMode;
}

namespace services {

// The life of the app, from the context's start to its stop. What each event sets off is in start/app_module.cpp.
// (Pause, focus and quitting are in the engine layer's ::AppEvent.)
struct AppEvent {
    // The name is given a second time as text, and the compiler does not compare the two, so a
    // renamed event needs both changed.
    inline static constexpr Event<> Initialize{type<AppEvent>, "Initialize"};
    inline static constexpr Event<> InitializeComplete{type<AppEvent>, "InitializeComplete"};
    // An exception_ptr can hold an exception of any type, so a listener has to rethrow it to learn
    // what went wrong.
    inline static constexpr Event<std::exception_ptr> InitializeFail{type<AppEvent>, "InitializeFail"};

    inline static constexpr Event<> Preload{type<AppEvent>, "Preload"};
    inline static constexpr Event<> PreloadComplete{type<AppEvent>, "PreloadComplete"};
    inline static constexpr Event<std::exception_ptr> PreloadFail{type<AppEvent>, "PreloadFail"};
    // Stands alone, with no event for its completion or failure.
    inline static constexpr Event<> PreloadSubStream1{type<AppEvent>, "PreloadSubStream1"};
    inline static constexpr Event<> StartFTUE{type<AppEvent>, "StartFTUE"};

    // Load has no failure event of its own: a failure is reported by the phase in which it
    // happens, so a listener for failed loading needs all three phases.
    inline static constexpr Event<> Load{type<AppEvent>, "Load"};
    inline static constexpr Event<> LoadPhase1{type<AppEvent>, "LoadPhase1"};
    inline static constexpr Event<> LoadPhase1Complete{type<AppEvent>, "LoadPhase1Complete"};
    inline static constexpr Event<std::exception_ptr> LoadPhase1Fail{type<AppEvent>, "LoadPhase1Fail"};
    inline static constexpr Event<> LoadPhase2{type<AppEvent>, "LoadPhase2"};
    inline static constexpr Event<> LoadPhase2Complete{type<AppEvent>, "LoadPhase2Complete"};
    inline static constexpr Event<std::exception_ptr> LoadPhase2Fail{type<AppEvent>, "LoadPhase2Fail"};
    inline static constexpr Event<> LoadPhase3{type<AppEvent>, "LoadPhase3"};
    inline static constexpr Event<> LoadPhase3Complete{type<AppEvent>, "LoadPhase3Complete"};
    inline static constexpr Event<std::exception_ptr> LoadPhase3Fail{type<AppEvent>, "LoadPhase3Fail"};
    inline static constexpr Event<> LoadComplete{type<AppEvent>, "LoadComplete"};

    inline static constexpr Event<> UnloadStart{type<AppEvent>, "UnloadStart"};
    inline static constexpr Event<> UnloadComplete{type<AppEvent>, "UnloadComplete"};

    // Whoever sends or handles this one needs the full definition of the screen mode to name its
    // values.
    inline static constexpr Event<onboarding::AppOnboardingScreenMode> OnboardingStart{type<AppEvent>, "OnboardingStart"};
    inline static constexpr Event<> OnboardingRestart{type<AppEvent>, "OnboardingRestart"};
    // Carries no exception, unlike the Fail events, so a listener learns only that it happened.
    inline static constexpr Event<> OnboardingBroke{type<AppEvent>, "OnboardingBroke"};
    inline static constexpr Event<> OnboardingComplete{type<AppEvent>, "OnboardingComplete"};

    inline static constexpr Event<> MainSequenceComplete{type<AppEvent>, "MainSequenceComplete"};
    inline static constexpr Event<> Dispose{type<AppEvent>, "Dispose"};
};
}

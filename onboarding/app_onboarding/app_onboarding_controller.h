#pragma once
#include "framework/core/event.h"

namespace onboarding {

enum class AppOnboardingState { None = 0, Start = 10, Complete = 20, Skipped = 30 }; // stored by number
enum class AppOnboardingFinishContext { None = 0, Finished = 1, Skipped = 2, SkippedToLogin = 3 };
enum class AppOnboardingScreenMode { Default = 0, DefaultReturn = 1, LastStep = 2 };

struct AppOnboardingEvent {
    inline static constexpr Event<AppOnboardingScreenMode> Started{type<AppOnboardingEvent>, "Started"};
    inline static constexpr Event<AppOnboardingFinishContext> Finished{type<AppOnboardingEvent>, "Finished"};
};

// The introductory screens that a new user sees: whether they were ever gone through on this device, and how in this run.
class IAppOnboardingController {
public:
    virtual ~IAppOnboardingController() = default;
    virtual AppOnboardingState SavedState() const = 0;
    virtual AppOnboardingState RuntimeState() const = 0;
    virtual AppOnboardingFinishContext FinishContext() const = 0;
    virtual bool WasStartedInThisSession() const = 0;
    bool WasFinishedEarlier() const { return SavedState() == AppOnboardingState::Complete || SavedState() == AppOnboardingState::Skipped; }

    virtual void Start(AppOnboardingScreenMode context) = 0; // opens the screen, which calls one of the next two
    virtual void Complete() = 0;
    virtual void Skip(bool skipToLogin) = 0;

    // Forgets this run's state; with `save`, also the saved one from the next start on.
    virtual void Reset(bool save) = 0;
    virtual void SaveRuntimeState() = 0;
    static void ResetStatic(); // only the saved one
};
}

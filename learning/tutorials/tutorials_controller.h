#pragma once
#include <optional>
#include "accounts/user_data/user_tutorials.h"
#include "framework/core/event.h"

namespace learning {

using accounts::TutorialId;
using accounts::TutorialState;

// Each also comes when the state was that already.
struct TutorialEvent {
    inline static constexpr Event<TutorialId> Started{type<TutorialEvent>, "Started"};
    inline static constexpr Event<TutorialId> Complete{type<TutorialEvent>, "Complete"};
    inline static constexpr Event<TutorialId> Skipped{type<TutorialEvent>, "Skipped"};
    inline static constexpr Event<TutorialId> Finished{type<TutorialEvent>, "Finished"}; // after Complete or Skipped
};

// Which one-time explanations the signed-in user has seen. TutorialId::AppOnboarding is not one of them, and throws.
class ITutorialsController {
public:
    virtual ~ITutorialsController() = default;
    virtual bool CheckCompleteOrSkipped(TutorialId id) const = 0;
    virtual std::optional<accounts::UserTutorialInfo> TryGetTutorialInfo(TutorialId id) const = 0;
    virtual void Start(TutorialId id) = 0;
    virtual void Skip(TutorialId id) = 0;
    virtual void Complete(TutorialId id) = 0;
    virtual void ResetAll(bool save) = 0;
    virtual void ResetSpecific(TutorialId id) = 0;
};
}

#pragma once
#include <limits>
#include "accounts/user_data/user_rate_app.h"
#include "framework/core/event.h"

namespace learning {

enum class RateAppContext { AppStart = 1, Profile = 2, LessonFeedback = 3, DevMenu = 4 };

struct RateAppEvent {
    // How the marketplace's review ended.
    inline static constexpr Event<> Success{type<RateAppEvent>, "Success"};
    inline static constexpr Event<> Fail{type<RateAppEvent>, "Fail"};
    inline static constexpr Event<> Rewarded{type<RateAppEvent>, "Rewarded"};
};

// When the user is asked to rate the app, and the one reward for it. Everything here throws while no user's data are loaded.
class IRateAppController {
public:
    static constexpr int AnyStars = std::numeric_limits<int>::max();

    virtual ~IRateAppController() = default;
    virtual const accounts::UserRateApp& RateApp() const = 0;
    virtual bool CheckPopupAvailable(RateAppContext context, int stars = AnyStars) const = 0;
    virtual bool CheckProfileBlockAvailable() const = 0;
    // True when a review has begun, which ends in Success or Fail. There is one at a time.
    virtual bool TryRequestingReview(RateAppContext context, int stars = AnyStars) = 0;
    // True when a reward was due, and is paid now or after the configured delay.
    virtual bool TryReward(bool withDelay) = 0;
    virtual void Reset() = 0;
};
}

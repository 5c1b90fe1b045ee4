/*
 * Runs a review in two steps, first asking the review manager for its info and then launching the
 * flow with it; without info the answer is false and nothing is launched.
 */
#pragma once
#include "engine/device/review_manager.h"
#include "learning/rate_app/internal/rate_app_controller_base.h"

namespace learning {

class RateAppControllerAndroid final : public RateAppControllerBase {
    Inject<IReviewManager> ReviewManager{this};

    void RequestReviewImpl(const Callback<bool>& onEnd) override {
        auto launch = [this, onEnd](const std::optional<ReviewInfo>& info) {
            if (!info) return onEnd(false);
            ReviewManager->LaunchReviewFlow(*info, onEnd);
        };
        ReviewManager->RequestReviewFlow({this, launch});
    }
};
}

#pragma once
#include "engine/device/review_manager.h"
#include "engine_layer/async_resolver.h"
#include "learning/rate_app/view/review_panel.h"

namespace learning {

// The review where no marketplace is to be had: a panel plays its dialogue.
class LocalReviewManager final : public Object, public IReviewManager {
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<ui::IPopupController> PopupController{this};

    void RequestReviewFlow(const Callback<std::optional<ReviewInfo>>& onAnswer) override;
    void LaunchReviewFlow(const ReviewInfo& info, const Callback<bool>& onEnd) override;
};
}

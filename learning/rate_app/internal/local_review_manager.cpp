/*
 * Plays a store review with a local panel: a review is on offer while the profile is online, and
 * its result is read when the panel closes.
 */
#include "learning/rate_app/internal/local_review_manager.h"
#include "engine/device/device.h"

namespace learning {

void LocalReviewManager::RequestReviewFlow(const Callback<std::optional<ReviewInfo>>& onAnswer) {
    AsyncResolver->Resolve({this, [onAnswer] { onAnswer(Device::Now().Profile().online ? std::optional(ReviewInfo{}) : std::nullopt); }});
}

void LocalReviewManager::LaunchReviewFlow(const ReviewInfo&, const Callback<bool>& onEnd) {
    // Shared with the panel, and kept alive by the handler until the close.
    const auto outcome = std::make_shared<ReviewPanelData>();
    EventMap->Map(ui::PopupEvent::Closed, this, [=, this](const ui::PopupBase* popup) {
        if (popup != &ReviewPanel) return;
        EventMap->UnmapAll();
        AsyncResolver->Resolve({this, [=] { onEnd(!outcome->failed); }});
    });
    PopupController->Open(ReviewPanel, outcome, ui::PopupBehavior::OpenOnTop);
}
}

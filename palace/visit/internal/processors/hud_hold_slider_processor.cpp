/*
 * Shows how far a hold has come while creating, and clears the spot once the hold is long enough.
 * Reaching the duration merely cancels the hold; the removal itself happens in the handler of that
 * cancellation.
 */
#include "palace/visit/internal/processors/hud_hold_slider_processor.h"

namespace palace {

void HUDHoldSliderProcessor::OnEnable() {
    EventMap->Map(EngineEvent::ItemHoldStart, this, [this](const Spot&) {
        View->SetHoldProgressEnabled(IsCreating());
        View->SetHoldProgressValue(0);
    });
    EventMap->Map(EngineEvent::ItemHolding, this, [this](const Spot& spot, double seconds) {
        // With a duration of 0.4, 0.1 seconds give 0.25; a late update can give slightly more than
        // 1.
        View->SetHoldProgressValue(seconds / HoldDuration);
        if (IsCreating() && seconds >= HoldDuration) spot->CancelItemHold();
    });
    EventMap->Map(EngineEvent::ItemHoldCancelled, this, &HUDHoldSliderProcessor::OnItemHoldCancelled);
}

void HUDHoldSliderProcessor::OnItemHoldCancelled(const Spot& spot, double seconds, palace_engine::HoldCancelReason reason) {
    using enum palace_engine::HoldCancelReason;
    View->SetHoldProgressEnabled(false);
    // Sliding off the item or holding an empty spot removes nothing, however long it lasted.
    if (!IsCreating() || reason == MoveOut || reason == NoItem) return;
    if (seconds < HoldDuration) return Log.Debug("OnItemClicked: {0}", spot->VisibleItemId());
    Log.Debug("OnItemHeld: {0}", spot->VisibleItemId());
    EventMap->Dispatch(HUDEvent::OnItemRemoved);
    Engine->CleanSpotAndUpdateInventory(spot);
}
}

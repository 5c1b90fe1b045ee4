/*
 * Shows or hides the hints on markers and rescales them to the player's position while they are
 * on. The update subscription follows the shared switch, and a marker that appears later gets the
 * current state through UpdateMarkerHint.
 */
#include "palace_engine/internal/items/items_markers_hints_controller.h"

namespace palace_engine {

void ItemsMarkersHintsController::Dispose() {
    Log.Debug("Dispose");
    Switch(false);
}

void ItemsMarkersHintsController::SetHintsEnabled(bool state) {
    Log.Debug("SetHintsEnabled: {0}", state);
    // A spot changed by hand makes a repeated call meaningful: with hints on and one turned off
    // singly, true again restores it.
    if (state == enabled && !manualChange) return;
    Switch(state);
    for (const auto& spot : ItemsController->SpotsWithMarkers()) spot->SetMarkerHintVisible(state);
    // Sizes the hints at once instead of leaving them at an old scale until the next update; the
    // argument is ignored.
    Rescale(0);
}

void ItemsMarkersHintsController::SetHintsEnabled(ItemSpotComponent& spot, bool state) {
    manualChange = true;
    spot.SetMarkerHintVisible(state);
}

void ItemsMarkersHintsController::UpdateMarkerHint(ItemSpotComponent& spot) {
    Log.Debug("UpdateMarkerHint: {0}", spot.ConfiguredItemId());
    spot.SetMarkerHintVisible(enabled);
}

void ItemsMarkersHintsController::Switch(bool on) {
    manualChange = false;
    // Subscribes or unsubscribes on a real change alone, so repeated calls don't stack
    // subscriptions.
    if (std::exchange(enabled, on) == on) return;
    const Callback<double> rescale{this, &ItemsMarkersHintsController::Rescale};
    on ? UpdateController->SubscribeForUpdate(rescale) : UpdateController->Unsubscribe(rescale);
}

void ItemsMarkersHintsController::Rescale(double) {
    if (!PlayerController->PlayerExists()) return;
    const auto position = PlayerController->CurrentPlayerInstance()->GetPlayerPosition();
    for (const auto& spot : ItemsController->SpotsWithMarkers()) spot->SetMarkerHintScale(position);
}
}

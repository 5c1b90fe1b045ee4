/*
 * Shows the compass and turns it towards the target on every update while it is enabled.
 */
#include "palace_engine/internal/compass/compass_controller.h"

namespace palace_engine {

void CompassController::Dispose() {
    Follow(false);
    // The member is emptied first, so the controller no longer holds the compass while that is
    // disposed of.
    if (const auto held = std::exchange(compass, nullptr)) held->Dispose();
}

void CompassController::EnableCompass(Vector3 to) {
    target = to;
    Switch(true);
}

void CompassController::Switch(bool on) {
    if (!compass) return Log.Warn("Compass instance is not set!");
    // Compared before Follow, which overwrites enabled.
    if (enabled != on) compass->Activate(on);
    Follow(on);
}

void CompassController::Follow(bool on) {
    if (std::exchange(enabled, on) == on) return;
    const Callback<double> update{this, &CompassController::OnUpdate};
    on ? UpdateController->SubscribeForUpdate(update) : UpdateController->Unsubscribe(update);
}

void CompassController::OnUpdate(double) {
    if (compass) compass->UpdateDirection(target);
}
}

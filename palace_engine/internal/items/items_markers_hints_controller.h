#pragma once
#include "engine_layer/logger.h"
#include "engine_layer/update_controller.h"
#include "framework/core/injection.h"
#include "palace_engine/internal/items/items.h"
#include "palace_engine/internal/player/player.h"

namespace palace_engine {

class ItemsMarkersHintsController final : public Object, public IItemsMarkersHintsController {
public:
    void Dispose() override {
        Log.Debug("Dispose");
        Switch(false);
    }

    void SetHintsEnabled(bool state) override {
        Log.Debug("SetHintsEnabled: {0}", state);
        if (state == enabled && !manualChange) return;
        Switch(state);
        for (const auto& spot : ItemsController->SpotsWithMarkers()) spot->SetMarkerHintVisible(state);
        Rescale(0);
    }

    void SetHintsEnabled(ItemSpotComponent& spot, bool state) override {
        manualChange = true;
        spot.SetMarkerHintVisible(state);
    }

    void UpdateMarkerHint(ItemSpotComponent& spot) override {
        Log.Debug("UpdateMarkerHint: {0}", spot.ConfiguredItemId());
        spot.SetMarkerHintVisible(enabled);
    }

private:
    void Switch(bool on) {
        manualChange = false;
        if (std::exchange(enabled, on) == on) return;
        const Callback<double> rescale{this, &ItemsMarkersHintsController::Rescale};
        on ? UpdateController->SubscribeForUpdate(rescale) : UpdateController->Unsubscribe(rescale);
    }

    void Rescale(double) {
        if (!PlayerController->PlayerExists()) return;
        const auto position = PlayerController->CurrentPlayerInstance()->GetPlayerPosition();
        for (const auto& spot : ItemsController->SpotsWithMarkers()) spot->SetMarkerHintScale(position);
    }

    Logger Log{this, LogLevel::Warning};
    Inject<IItemsController> ItemsController{this};
    Inject<IPlayerController> PlayerController{this};
    Inject<IUpdateController> UpdateController{this};
    bool enabled = false, manualChange = false;
};
}

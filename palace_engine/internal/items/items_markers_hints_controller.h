/*
 * Declares the marker hint controller, which keeps no list of spots but asks the items controller
 * for those with markers each time.
 */
#pragma once
#include "engine_layer/logger.h"
#include "engine_layer/update_controller.h"
#include "framework/core/injection.h"
#include "palace_engine/internal/items/items.h"
#include "palace_engine/internal/player/player.h"

namespace palace_engine {

class ItemsMarkersHintsController final : public Object, public IItemsMarkersHintsController {
public:
    void Dispose() override;
    void SetHintsEnabled(bool state) override;
    void SetHintsEnabled(ItemSpotComponent& spot, bool state) override;
    void UpdateMarkerHint(ItemSpotComponent& spot) override;

private:
    void Switch(bool on);
    /* The unnamed parameter is there to fit the update callback's signature. */
    void Rescale(double);

    Logger Log{this, LogLevel::Warning};
    Inject<IItemsController> ItemsController{this};
    Inject<IPlayerController> PlayerController{this};
    Inject<IUpdateController> UpdateController{this};
    /* manualChange records that a spot may differ from enabled; Switch clears it. */
    bool enabled = false, manualChange = false;
};
}

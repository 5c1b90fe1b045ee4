#pragma once
#include "palace/visit/internal/processors/hud_processor_base.h"

namespace palace {

// While creating, holding an item takes it off its spot.
class HUDHoldSliderProcessor final : public HUDProcessorBase {
    using Spot = palace_engine::IItemSpot::Ptr;
    static constexpr double HoldDuration = 0.4;

    void OnEnable() override;
    void OnItemHoldCancelled(const Spot& spot, double seconds, palace_engine::HoldCancelReason reason);
    bool IsCreating() const { return Engine->CurrentMode() == MemoryPalaceMode::Creation; }
};
}

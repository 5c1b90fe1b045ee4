#pragma once
#include "palace/visit/internal/processors/hud_processor_base.h"

namespace palace {

// All that the HUD shows between two states of play.
class HUDSequencesProcessor final : public HUDProcessorBase {
    void PostConstruct() override;
    void OnEnable() override {
        EventMap->Map(*View, MindPalaceHUDView::OnSkipCountdown, this, [this] { View->SkipCountdown(); });
    }
    void BindModeSwitches();
    void BindRoomToRoom();
};
}

#pragma once
#include "palace/visit/internal/processors/hud_processor_base.h"

namespace palace {

// Says what has been recalled, and leads back to free walking.
class HUDModeCompleteProcessor final : public HUDProcessorBase {
    void OnEnable() override;
    void Say(const QString& text) { Mediator->DispatchHUDEvent(HUDEvent::OnShowCentralMessage, &*View, text); }
    void CompleteRoom(const QString& room);
    void CompleteModeWithMessage(const QString& text);
};
}

/*
 * Declares two HUD processors that map engine events in OnEnable and answer them with passing
 * messages.
 */
#pragma once
#include "palace/visit/internal/processors/hud_processor_base.h"

namespace palace {

class HUDWrongItemProcessor final : public HUDProcessorBase {
    void OnEnable() override;
};

class HUDRoomChangeHeaderProcessor final : public HUDProcessorBase {
    void OnEnable() override;
    void OnRoomChanged(const QString& alias);
};
}

#pragma once
#include "accounts/developers/developers_controller.h"
#include "learning/hearts/hearts_controller.h"
#include "palace/visit/internal/processors/hud_processor_base.h"
#include "services/config/config_controller.h"

namespace palace {

// What it takes to go from one mode to another.
class HUDModeSwitchProcessor final : public HUDProcessorBase {
public:
    MemoryPalaceModeInfo GetDefaultModeInfo(MemoryPalaceMode mode) const;
    void TrySwitchMode(const MemoryPalaceModeInfo& modeInfo);
    void SwitchMode(const MemoryPalaceModeInfo& modeInfo);

private:
    Inject<learning::IHeartsController> HeartsController{this};
    Inject<services::IConfigController> ConfigController{this};
};

// Offers the modes that this user can choose here and now.
class HUDModeMenuProcessor final : public HUDProcessorBase {
public:
    void OnModeSelect();

private:
    void OnEnable() override { EventMap->Map(*View, MindPalaceHUDView::OnModeSelect, this, &HUDModeMenuProcessor::OnModeSelect); }

    Inject<accounts::IDevelopersController> DevelopersController{this};
};
}

#pragma once
#include "palace/visit/internal/hud_controls.h"
#include "palace/visit/internal/processors/hud_processor_base.h"

namespace palace {

// How the HUD starts outside a lesson.
class HUDInitialStateProcessor : public HUDProcessorBase {
protected:
    void PostConstruct() override {
        View->EmptyState();
        View->SetMovementEnabled(true);
        applyCameraSettings(*View, *SettingsController);
        applyJoystickSettings(*View, *ConfigController);
        View->SetButtonModeSelection(true);
        View->SetButtonRecreateSingleRoomSize(false);
        View->SetInputEnabled(true);
    }

private:
    Inject<services::ISettingsController> SettingsController{this};
    Inject<services::IConfigController> ConfigController{this};
};

// A lesson's recall offers nothing else.
class HUDLessonStateProcessor final : public HUDInitialStateProcessor {
    void PostConstruct() override {
        HUDInitialStateProcessor::PostConstruct();
        Mediator->Set(&HUDSwitches::DoNotShowModeButtonGlobal, true);
        Mediator->Set(&HUDSwitches::DoNotProposeRoomUnlock, true);
        Mediator->Set(&HUDSwitches::DoNotProposeRecreateSingleRoom, true);
        Mediator->Set(&HUDSwitches::DoNotDeductHearts, Mediator->IsTutorialStep());
    }
};
}

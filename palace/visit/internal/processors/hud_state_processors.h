/*
 * Declares the processors that give the HUD its first state, in and outside lessons, and keep its
 * camera settings current.
 */
#pragma once
#include "palace/visit/internal/processors/hud_processor_base.h"
#include "services/config/config_controller.h"
#include "services/settings/settings_controller.h"

namespace palace {

// How the HUD starts outside a lesson.
class HUDInitialStateProcessor : public HUDProcessorBase {
protected:
    // Protected, so that the lesson's override can run it before its own steps.
    void PostConstruct() override;

private:
    Inject<services::ISettingsController> SettingsController{this};
    Inject<services::IConfigController> ConfigController{this};
};

// A lesson's recall offers nothing else.
class HUDLessonStateProcessor final : public HUDInitialStateProcessor {
    void PostConstruct() override;
};

class HUDSettingsProcessor final : public HUDProcessorBase {
    void OnEnable() override;

    Inject<services::ISettingsController> SettingsController{this};
};
}

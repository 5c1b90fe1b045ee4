/*
 * Carries the user's settings over to the engine, all together or one at a time when a setting
 * changes. Both commands go through Push, so a setting is translated the same way in either case.
 * The speeds are sent along with their limits from the configuration, which therefore has to be
 * loaded first.
 */
#pragma once
#include "framework/commands/command.h"
#include "palace_engine/memory_palace_engine.h"
#include "services/config/config_controller.h"
#include "services/settings/settings.h"
#include "services/settings/settings_controller.h"

namespace palace {

template <class... Ts> class PalaceSettingsCommand : public Command<Ts...> {
protected:
    // Hands a setting to the engine, if it is one of the palace's.
    void Push(const services::SettingBase& setting) {
        using services::Settings;
        const auto& ranges = ConfigController->Config().MemoryPalaces;
        const auto& settings = *SettingsController;
        // Settings are told apart by address, so the shared object itself must be passed, not a
        // copy. One that matches no line is ignored.
        if (&setting == &Settings::MovementSpeed)
            Engine->SetPlayerMovementSpeed(settings.Get(Settings::MovementSpeed), ranges.MinMoveSpeed, ranges.MaxMoveSpeed);
        if (&setting == &Settings::CameraRotationSpeed)
            Engine->SetCameraRotationSpeed(settings.Get(Settings::CameraRotationSpeed), ranges.MinRotationSpeed, ranges.MaxRotationSpeed);
        if (&setting == &Settings::MusicEnabled) Engine->SetMusicEnabled(settings.Get(Settings::MusicEnabled));
        if (&setting == &Settings::SoundEnabled) Engine->SetSoundEnabled(settings.Get(Settings::SoundEnabled));
        if (&setting == &Settings::GraphicsLevel) PushGraphics(settings.Get(Settings::GraphicsLevel));
    }

    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
    Inject<services::IConfigController> ConfigController{this};

private:
    // A level that is none of the three counts as the middle one.
    void PushGraphics(services::GraphicsLevel level) {
        const bool isHigh = level == services::GraphicsLevel::High;
        // High renders at full scale, Low at 0.7 and anything else at 0.9.
        Engine->SetRenderScale(isHigh ? 1 : level == services::GraphicsLevel::Low ? 0.7 : 0.9);
        Engine->SetAntiAliasingEnabled(isHigh);
        Engine->SetAnisotropicTexture(isHigh ? AnisotropicFiltering::ForceEnable : AnisotropicFiltering::Enable);
    }

    Inject<services::ISettingsController> SettingsController{this};
};

// After entering. What the highest level smooths is left to its filtering.
class UpdateMemoryPalaceSettingsCommand final : public PalaceSettingsCommand<> {
    void Execute() override;
};

// Reacts to a single changed setting; the pointer must not be null.
class TryUpdateMemoryPalaceSettingCommand final : public PalaceSettingsCommand<const services::SettingBase*> {
    void Execute(const services::SettingBase* setting) override {
        // Before the configuration is loaded there are no speed limits to send, so the change is
        // passed over here. The value stays in the settings, where the full update reads it.
        if (ConfigController->IsLoaded()) Push(*setting);
    }
};
}

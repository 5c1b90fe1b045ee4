/*
 * Declares the commands that set up the audio, apply the user's music and sound settings, and
 * pause or resume it. The setup and the settings meet in the injected controller, while the pause
 * goes to the engine.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "services/audio/audio_controller.h"
#include "services/settings/settings_controller.h"

namespace services {

// Fails when the mixer, or one of its two groups, is missing.
class AudioInitializeCommand final : public Command<> {
    Logger Log{this, LogLevel::Debug};
    Inject<IAudioController> AudioController{this};

    void Execute() override;
};

// Has to run after AudioInitializeCommand, since the controller ignores the switches until it has
// its groups.
class AudioSyncWithSettingsCommand final : public Command<> {
    Inject<IAudioController> AudioController{this};
    Inject<ISettingsController> SettingsController{this};

    void Execute() override;
};

class AudioMuteCommand final : public Command<> {
    void Execute() override;
};

class AudioUnmuteCommand final : public Command<> {
    void Execute() override;
};
}

#pragma once
#include "app/audio/audio_controller.h"
#include "framework/commands/command.h"
#include "framework/engine_layer/logger.h"
#include "ui/settings/settings_controller.h"

namespace app {

// Fails when the mixer, or one of its two groups, is missing.
class AudioInitializeCommand final : public Command<> {
    Logger Log{this, LogLevel::Debug};
    Inject<IAudioController> AudioController{this};

    void Execute() override;
};

class AudioSyncWithSettingsCommand final : public Command<> {
    Inject<IAudioController> AudioController{this};
    Inject<ui::ISettingsController> SettingsController{this};

    void Execute() override;
};

class AudioMuteCommand final : public Command<> {
    void Execute() override;
};

class AudioUnmuteCommand final : public Command<> {
    void Execute() override;
};
}

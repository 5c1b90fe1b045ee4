#include "app/audio/audio_commands.h"
#include "engine/audio.h"
#include "ui/settings/settings.h"

namespace app {

void AudioInitializeCommand::Execute() {
    Log.Debug("Execute");
    Log.Debug("Trying to get sub-mixers");
    const auto mixer = Audio::Now().LoadMixer("Assets/Audio/Mixer");
    const auto music = mixer->FindMatchingGroups("Music");
    const auto sound = mixer->FindMatchingGroups("Sound");
    if (music.empty() || sound.empty()) {
        constexpr char problem[] = "Cannot find proper sub-mixer!";
        Log.Error(problem);
        return Fail(std::out_of_range(problem));
    }
    AudioController->Initialize(music.front(), sound.front());
    Log.Debug("Success");
}

void AudioSyncWithSettingsCommand::Execute() {
    AudioController->SetMusicEnabled(SettingsController->Get(ui::Settings::MusicEnabled));
    AudioController->SetSoundEnabled(SettingsController->Get(ui::Settings::SoundEnabled));
}

void AudioMuteCommand::Execute() { Audio::Now().SetPaused(true); }

void AudioUnmuteCommand::Execute() { Audio::Now().SetPaused(false); }
}

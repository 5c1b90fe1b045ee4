/*
 * Prepares and switches the app's audio. The initialise command has to run first, as it hands the
 * mixer's two groups to the controller, without which syncing the settings only warns. Mute and
 * unmute go past the controller to the engine's pause.
 */
#include "services/audio/audio_commands.h"
#include "engine/sound/audio.h"
#include "services/settings/settings.h"

namespace services {

void AudioInitializeCommand::Execute() {
    Log.Debug("Execute");
    Log.Debug("Trying to get sub-mixers");
    const auto mixer = Audio::Now().LoadMixer("Assets/Audio/Mixer");
    const auto music = mixer->FindMatchingGroups("Music");
    const auto sound = mixer->FindMatchingGroups("Sound");
    // front() below needs at least one match in each list; further matches are ignored.
    if (music.empty() || sound.empty()) {
        constexpr char problem[] = "Cannot find proper sub-mixer!";
        Log.Error(problem);
        return Fail(std::out_of_range(problem));
    }
    AudioController->Initialize(music.front(), sound.front());
    Log.Debug("Success");
}

// Copies the current values once: a later change of the settings is heard only after another run.
void AudioSyncWithSettingsCommand::Execute() {
    AudioController->SetMusicEnabled(SettingsController->Get(Settings::MusicEnabled));
    AudioController->SetSoundEnabled(SettingsController->Get(Settings::SoundEnabled));
}

void AudioMuteCommand::Execute() { Audio::Now().SetPaused(true); }

void AudioUnmuteCommand::Execute() { Audio::Now().SetPaused(false); }
}

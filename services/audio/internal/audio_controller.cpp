/*
 * Turns the two switches into mixer volumes and, on Android, keeps asking for the audio focus.
 * Initialize stores the groups and has to come before the setters, which otherwise find no mixer
 * and return with a warning. Each channel has its own volume key, so one can be muted without the
 * other.
 */
#include "services/audio/internal/audio_controller.h"
#include "engine/sound/audio.h"

namespace services {

void AudioController::Initialize(const AudioMixerGroup& music, const AudioMixerGroup& sound) {
    mixerMusic = music;
    mixerSound = sound;
    IgnoreSilentMode();
}

void AudioController::SetMusicEnabled(bool enabled) {
    if (!mixerMusic.audioMixer) return Log.Warn("SetMusicEnabled: Music Mixer is not set!");
    Log.Debug("SetMusicEnabled: {0}", enabled);
    SetMuteness(*mixerMusic.audioMixer, VolumeKeyMusic, !enabled);
}

void AudioController::SetSoundEnabled(bool enabled) {
    if (!mixerSound.audioMixer) return Log.Warn("SetSoundEnabled: Sound Mixer is not set!");
    Log.Debug("SetSoundEnabled: {0}", enabled);
    SetMuteness(*mixerSound.audioMixer, VolumeKeySound, !enabled);
}

void AudioController::SetMuteness(AudioMixer& mixer, const QString& volumeKey, bool mute) {
    // SetMusicEnabled(false) arrives here with mute true and sets volumeMusic to -80; enabling
    // sets it back to 0.
    mixer.SetFloat(volumeKey, mute ? MuteVolume : DefaultVolume);
}

void AudioControllerAndroid::IgnoreSilentMode() {
    RequestAudioFocusImpl();
    // Another Initialize requests the focus once more but keeps the running interval, as a second
    // one would overwrite the id that PreDestroy cancels.
    if (intervalId == IAsyncResolver::DefaultCallId)
        intervalId = AsyncResolver->IntervalCall({this, &AudioControllerAndroid::RequestAudioFocusImpl}, 2);
}

void AudioControllerAndroid::RequestAudioFocusImpl() {
    Log.Debug("RequestAudioFocusImpl");
    Audio::Now().RequestFocus();
}
}

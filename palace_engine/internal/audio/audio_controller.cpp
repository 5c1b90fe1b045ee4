/*
 * Switches music and sound by writing decibels to a parameter of each channel's mixer.
 */
#include "palace_engine/internal/audio/audio_controller.h"

namespace palace_engine {

void AudioController::Initialize(MixerGroup mixerMusic, MixerGroup mixerSound) {
    if (!mixerMusic) Log.Warn("Music mixer not set");
    if (!mixerSound) Log.Warn("Sounds mixer not set");
    music.group = std::move(mixerMusic);
    sound.group = std::move(mixerSound);
}

void AudioController::OverrideDefaultVolume(double value01) {
    // SwitchOnAbove uses both groups without a check, so neither may be absent.
    if (!music.group || !sound.group) return;
    defaultVolumeOverride = std::clamp(value01, 0., 1.);
    // Lowers just the channels louder than the new cap; a muted one stays muted.
    SwitchOnAbove(FullLevel());
}

void AudioController::ResetDefaultVolume() {
    if (!defaultVolumeOverride || !music.group || !sound.group) return;
    defaultVolumeOverride.reset();
    // Whatever is above silence counts as switched on and returns to the full level.
    SwitchOnAbove(silence);
}

void AudioController::Switch(const Channel& channel, bool on) const {
    if (channel.group) channel.group->audioMixer->SetFloat(channel.parameter, on ? FullLevel() : silence);
}

void AudioController::SwitchOnAbove(float level) const {
    for (const auto& channel : {music, sound})
        if (channel.group->audioMixer->GetFloat(channel.parameter) > level) Switch(channel, true);
}
}

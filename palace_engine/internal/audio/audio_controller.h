/*
 * Keeps one channel for music and one for sound, and turns each on or off through its mixer.
 * Initialize supplies the mixer groups and Dispose drops them; in between, switching a channel
 * writes either silence or the full level, which the cap lowers.
 */
#pragma once
#include "engine/sound/audio_clip.h"
#include "engine/sound/audio_mixer.h"
#include "engine_layer/logger.h"
#include "framework/core/injection.h"

namespace palace_engine {

using MixerGroup = std::optional<AudioMixerGroup>;

// The levels of a palace's own mixer. The puzzle music and the cap outlast a visit.
class IAudioController {
public:
    virtual ~IAudioController() = default;
    // A missing group gives a warning, and switching that channel then does nothing.
    virtual void Initialize(MixerGroup mixerMusic, MixerGroup mixerSound) = 0;
    virtual void Dispose() = 0;
    virtual void SetMusicEnabled(bool enabled) = 0;
    virtual void SetSoundEnabled(bool enabled) = 0;
    // May be an empty clip, so test it before playing.
    virtual AudioClip TryGetPuzzleMusic() const = 0;
    virtual void SetPuzzleMusic(const AudioClip& clip) = 0;
    // Clamped to 0 to 1; ignored unless both groups are set.
    virtual void OverrideDefaultVolume(double value01) = 0;
    virtual void ResetDefaultVolume() = 0;
};

class AudioController final : public Object, public IAudioController {
public:
    void Initialize(MixerGroup mixerMusic, MixerGroup mixerSound) override;
    void Dispose() override { music.group = sound.group = std::nullopt; }
    void SetMusicEnabled(bool enabled) override { Switch(music, enabled); }
    void SetSoundEnabled(bool enabled) override { Switch(sound, enabled); }
    AudioClip TryGetPuzzleMusic() const override { return puzzleMusic; }
    void SetPuzzleMusic(const AudioClip& clip) override { puzzleMusic = clip; }
    void OverrideDefaultVolume(double value01) override;
    void ResetDefaultVolume() override;

private:
    static constexpr float silence = -80; // decibels
    struct Channel {
        QString parameter;
        MixerGroup group;
    };

    // Without a cap this is 0 decibels; a cap of 0.25 gives -80 × 0.75 = -60.
    float FullLevel() const { return float(silence * (1 - defaultVolumeOverride.value_or(1))); }
    void Switch(const Channel& channel, bool on) const;
    void SwitchOnAbove(float level) const;

    Logger Log{this, LogLevel::Warning};
    Channel music{"volumeMusic"}, sound{"volumeSound"};
    AudioClip puzzleMusic;
    std::optional<double> defaultVolumeOverride;
};
}

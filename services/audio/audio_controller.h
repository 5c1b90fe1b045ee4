#pragma once
#include "engine/sound/audio_mixer.h"

namespace services {

// Switches the app's two channels. A view plays a sound itself: Audio::Now().Play("right").
class IAudioController {
public:
    virtual ~IAudioController() = default;
    virtual void Initialize(const AudioMixerGroup& mixerMusic, const AudioMixerGroup& mixerSound) = 0;
    // Before Initialize, these only warn.
    virtual void SetMusicEnabled(bool enabled) = 0;
    virtual void SetSoundEnabled(bool enabled) = 0;
};
}

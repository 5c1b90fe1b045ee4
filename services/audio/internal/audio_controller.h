/*
 * Splits the audio controller into a base that holds the mixer groups and sets their volumes, and
 * a platform part that deals with the audio focus. The base's Initialize ends in the
 * IgnoreSilentMode hook.
 */
#pragma once
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/core/injection.h"
#include "services/audio/audio_controller.h"

namespace services {

class AudioController : public Object, public IAudioController {
public:
    void Initialize(const AudioMixerGroup& music, const AudioMixerGroup& sound) override;
    void SetMusicEnabled(bool enabled) override;
    void SetSoundEnabled(bool enabled) override;

protected:
    // Called by each Initialize, so an override has to cope with being called again.
    virtual void IgnoreSilentMode() = 0;

    Logger Log{this, LogLevel::Warning};

private:
    // Have to match the volume names in the mixer resource.
    static constexpr char VolumeKeyMusic[] = "volumeMusic", VolumeKeySound[] = "volumeSound";
    // 0 leaves the level as it is; -80 scales the amplitude by 10^(-80/20), which is 0.0001.
    static constexpr float DefaultVolume = 0, MuteVolume = -80; // decibels

    static void SetMuteness(AudioMixer& mixer, const QString& volumeKey, bool mute);

    AudioMixerGroup mixerMusic, mixerSound;
};

// Asks for the audio focus again and again, to get it back from any app that has taken it.
class AudioControllerAndroid final : public AudioController {
    void IgnoreSilentMode() override;
    void RequestAudioFocusImpl();
    // The interval calls back into this object, so it has to end before the object does.
    void PreDestroy() override { AsyncResolver->CancelCall(intervalId); }

    Inject<IAsyncResolver> AsyncResolver{this};
    // DefaultCallId means that no interval has been started.
    IAsyncResolver::CallId intervalId = IAsyncResolver::DefaultCallId;
};
}

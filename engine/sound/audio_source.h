#pragma once
#include "engine/scene/scene_node.h"
#include "engine/scene/tween.h"
#include "engine/sound/audio_clip.h"
#include "engine/sound/audio_mixer.h"
#include "framework/core/listeners.h"

// Plays one clip at a time through a mixer's group: music, a voice, a spoken word. Its time is the stage's, so it ends
// without a loudspeaker too; it stands still during the app's pause. It needs no node (Make<AudioSource>()); on one, it
// stops when that is disabled.
class AudioSource final : public Behaviour {
public:
    ~AudioSource() override;

    const AudioClip& Clip() const { return clip; }
    void SetClip(AudioClip to); // stops
    // One without a mixer is the group of that name in the app's mixer. At first "Sound".
    void SetGroup(AudioMixerGroup to) { group = std::move(to); }
    void SetLoop(bool on);

    void Play(); // from the start
    void Play(AudioClip other);
    void Pause();
    void Resume(); // from its position
    void Stop();
    bool IsPlaying() const { return playing; }
    double Position() const { return position; } // in seconds
    Signal<> OnEnd;                              // the clip has run out; a stop and a loop have no end

    double Volume() const { return volume; } // its own, 0 to 1
    void SetVolume(double to) { volume = to; }
    Tween Fade(double to, double seconds); // needs a node
    double AudibleVolume() const;          // its own times its group's; 0 while it is silent

private:
    bool KeepsNames() const override { return false; }
    void OnDisable() override { Stop(); }
    void Advance(double seconds);
    void Sound();
    void Silence();

    AudioClip clip;
    AudioMixerGroup group{"Sound"};
    SignalBindings whilePlaying;
    double position = 0, volume = 1, soundingVolume = 0;
    int voice = 0; // 0: none sounds
    bool loop = false, playing = false;
};

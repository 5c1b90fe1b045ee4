#pragma once
#include <QHash>
#include <memory>
#include "engine/sound/audio_clip.h"
#include "engine/sound/audio_mixer.h"
#include "framework/core/listeners.h"

// What the app sounds like. The sound system is opened by the first sound, on a thread of its own, so neither the start
// nor a frame waits for it. Without a loudspeaker everything here works, and nothing is heard.
class Audio {
public:
    Audio();
    Audio(const Audio&) = delete;
    ~Audio();
    static Audio& Now() { return *current; }
    static bool IsThere() { return current; }

    // One of content/sounds, through the mixer's group "Sound": Play("right").
    void Play(const QString& sound);
    void Stop(const QString& sound);
    Signal<QString> OnPlay; // each that is not muted

    // From a resource; throws when there is none. From now on everything plays through it.
    std::shared_ptr<AudioMixer> LoadMixer(const QString& resource);

    float VolumeOf(const AudioMixerGroup& group) const; // one without a mixer is the loaded mixer's

    // A pause cuts off the short sounds and lets none start; an AudioSource waits for its end. It lasts while the app has asked
    // for it, and while the device has paused the app.
    bool IsPaused() const { return isMuted || isAway; }
    void SetPaused(bool on) { Switch(isMuted, on); }
    Signal<> OnPausedChanged;

    // Takes the system's audio focus for good, so that a silenced phone still plays. A desktop has none to take: only
    // whoever follows the signal hears of it.
    void RequestFocus() { OnFocusRequested(); }
    Signal<> OnFocusRequested;

private:
    friend class AudioSource;
    class Output;
    Output* OpenOutput();
    void Switch(bool& reason, bool on);
    int StartVoice(const AudioClip& clip, double from, bool loop, double volume);
    void SetVoiceVolume(int voice, double volume);
    void StopVoice(int voice);
    static inline Audio* current = nullptr;
    std::shared_ptr<AudioMixer> mixer;
    std::unique_ptr<Output> output;
    std::shared_ptr<Object> life = Make<Object>();
    QHash<QString, int> sounds; // the last voice of each
    int lastVoice = 0;
    bool isMuted = false, isAway = false;
};

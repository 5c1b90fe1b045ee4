/*
 * Counts a clip's position by the stage's updates and lets a voice in Audio sound along with it.
 * Resume binds Advance to the updates and Sound to the app's pause; Pause unbinds both, and Stop
 * also rewinds. A new volume goes to the running voice, while a new loop setting or a pause makes
 * Sound replace it.
 */
#include "engine/sound/audio_source.h"
#include <cmath>
#include "engine/scene/stage.h"
#include "engine/sound/audio.h"

AudioSource::~AudioSource() { Silence(); }

void AudioSource::SetClip(AudioClip to) {
    Stop();
    clip = std::move(to);
}

void AudioSource::SetLoop(bool on) {
    // A voice is told about looping only when it starts, so a new one takes over at the current
    // position.
    if (std::exchange(loop, on) != on) Sound();
}

void AudioSource::Play() {
    Stop();
    Resume();
}

void AudioSource::Play(AudioClip other) {
    SetClip(std::move(other));
    Resume();
}

void AudioSource::Resume() {
    if (!clip || std::exchange(playing, true)) return;
    whilePlaying.Add(Stage::Now().OnUpdate, {this, &AudioSource::Advance});
    whilePlaying.Add(Audio::Now().OnPausedChanged, {this, &AudioSource::Sound});
    Sound();
}

void AudioSource::Pause() {
    playing = false;
    whilePlaying.RemoveAll();
    Silence();
}

void AudioSource::Stop() {
    Pause();
    position = 0;
}

Tween AudioSource::Fade(double to, double seconds) {
    return Tween::To(
        Node(), seconds, [this] { return volume; }, [this](double v) { volume = v; }, to);
}

double AudioSource::AudibleVolume() const { return playing && !Audio::Now().IsPaused() ? volume * Audio::Now().VolumeOf(group) : 0; }

void AudioSource::Advance(double seconds) {
    if (!playing || Audio::Now().IsPaused()) return;
    position += seconds;
    // With a clip of 2 s, 2.5 s becomes 0.5 s, so a loop never reaches the end below.
    if (loop) position = std::fmod(position, clip.Length());
    if (position < clip.Length()) {
        // Asked at each update, so fades, SetVolume and the mixer all take effect here; the voice
        // is told only of a change.
        if (const double now = AudibleVolume(); std::exchange(soundingVolume, now) != now) Audio::Now().SetVoiceVolume(voice, now);
        return;
    }
    playing = false; // its voice stays: the loudspeaker is a little behind, and finishes
    position = 0;
    // Unbound and rewound before OnEnd, so a listener that calls Play starts from a stopped
    // source.
    whilePlaying.RemoveAll();
    OnEnd();
}

void AudioSource::Sound() {
    Silence();
    if (!playing || Audio::Now().IsPaused()) return;
    soundingVolume = AudibleVolume();
    voice = Audio::Now().StartVoice(clip, position, loop, soundingVolume);
}

void AudioSource::Silence() {
    if (voice && Audio::IsThere()) Audio::Now().StopVoice(std::exchange(voice, 0));
}

/*
 * Starts, stops and mutes sounds by numbered voices. Audio decides on the caller's thread whether
 * a sound may play and which number it gets; Output passes the request to the thread where the
 * loudspeaker lives. Requests are posted and not waited for, so a voice has its number before it
 * is heard, or even if it never is.
 */
#include "engine/sound/audio.h"
#include <QGuiApplication>
#include <QThread>
#include "engine/device/device.h"
#include "engine/device/late_library.h"
#include "engine/files/storage.h"
#include "engine/sound/loudspeaker.h"

// The thread on which the loudspeaker is loaded, and lives.
class Audio::Output {
public:
    Output() {
        player->moveToThread(&thread);
        QObject::connect(&thread, &QThread::finished, player, &QObject::deleteLater);
        thread.start();
        // Posted first, so the loudspeaker has been loaded, or has failed to load, before any
        // later request runs.
        QMetaObject::invokeMethod(player, [this] { Open(); });
    }

    // Waiting matters: the posted calls use this object's members, which must outlive the thread's
    // work.
    ~Output() {
        thread.quit();
        thread.wait();
    }

    template <class Method, class... Values> void Tell(Method method, Values... values) {
        QMetaObject::invokeMethod(player, [=, this] {
            // Stays null when loading failed; requests are then dropped.
            if (loudspeaker) (loudspeaker->*method)(values...);
        });
    }

    // A short sound is decoded once and kept.
    void Play(int voice, const QString& sound, float volume) {
        QMetaObject::invokeMethod(player, [=, this] {
            auto& clip = sounds[sound];
            if (!clip) clip = AudioClip::Decode(Storage::Read(":/sounds/" + sound + ".wav").value_or(QByteArray()));
            if (loudspeaker && clip) loudspeaker->StartVoice(voice, clip, clip.Samples(), 0, false, volume);
        });
    }

private:
    void Open() {
        try {
            loudspeaker = entryOfLateLibrary<decltype(newLoudspeaker)>(QUORVIA_SOUND, "newLoudspeaker")();
            loudspeaker->setParent(player);
        } catch (const std::exception& error) { qWarning("Nothing can be heard: %s", error.what()); }
    }

    QThread thread;
    QObject* player = new QObject; // lives and ends on the thread
    Loudspeaker* loudspeaker = nullptr;
    // Touched only by calls posted to the thread, so it needs no lock.
    QHash<QString, AudioClip> sounds;
};

Audio::Audio() {
    current = this;
    Device::Now().OnPause.Add({life.get(), [this](bool paused) { Switch(isAway, paused); }});
}

Audio::~Audio() { current = nullptr; }

void Audio::Play(const QString& sound) {
    const float volume = VolumeOf({"Sound"});
    if (IsPaused() || volume == 0) return;
    // Told even if no output can be opened, but not for a sound that is paused or at volume 0.
    OnPlay(sound);
    // A sound has one voice at a time: playing it again cuts off the earlier one.
    Stop(sound);
    if (OpenOutput()) output->Play(sounds[sound] = ++lastVoice, sound, volume);
}

Audio::Output* Audio::OpenOutput() {
    if (QGuiApplication::platformName() == "offscreen") return nullptr; // what is not seen is not heard either
    if (!output) output = std::make_unique<Output>();
    return output.get();
}

float Audio::VolumeOf(const AudioMixerGroup& group) const {
    const auto& its = group.audioMixer ? group.audioMixer : mixer;
    return its ? its->VolumeOf(group.name) : 1;
}

int Audio::StartVoice(const AudioClip& clip, double from, bool loop, double volume) {
    ++lastVoice;
    // The samples are only a view; the clip copied along with them keeps them in memory until the
    // call has run.
    if (OpenOutput()) output->Tell(&Loudspeaker::StartVoice, lastVoice, clip, clip.Samples(), from, loop, volume);
    return lastVoice;
}

void Audio::SetVoiceVolume(int voice, double volume) {
    if (output) output->Tell(&Loudspeaker::SetVoiceVolume, voice, volume);
}

void Audio::StopVoice(int voice) {
    if (output) output->Tell(&Loudspeaker::StopVoice, voice);
}

// An unknown sound yields 0, which is no voice's number, as they count from 1.
void Audio::Stop(const QString& sound) { StopVoice(sounds.take(sound)); }

std::shared_ptr<AudioMixer> Audio::LoadMixer(const QString& resource) {
    const auto description = Storage::ReadResource(resource);
    if (!description) throw StorageException(resource, "there is no such mixer");
    // Assigned only once the new mixer is built, so a failure leaves the old one in place.
    mixer = std::make_shared<AudioMixer>(*description);
    return mixer;
}

// The reason is isMuted or isAway. If the app is muted and the device then pauses it too, IsPaused
// stays true and nothing is told; only when both are off does the pause end.
void Audio::Switch(bool& reason, bool on) {
    const bool was = IsPaused();
    reason = on;
    if (IsPaused() == was) return;
    for (const auto& sound : sounds.keys()) Stop(sound);
    OnPausedChanged();
}

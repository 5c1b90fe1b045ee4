#include "engine/sound/audio.h"
#include <QAudioDevice>
#include <QAudioSink>
#include <QGuiApplication>
#include <QMediaDevices>
#include <QSoundEffect>
#include <QThread>
#include "engine/files/storage.h"

// A clip on its way to the loudspeaker.
class ClipVoice final : public QIODevice {
public:
    ClipVoice(AudioClip c, double from, bool l, QObject* parent) :
        QIODevice(parent), clip(std::move(c)), next(std::size_t(from * clip.SampleRate()) * std::size_t(clip.Channels())), loop(l) {
        open(ReadOnly | Unbuffered);
    }
    ~ClipVoice() override { sink.stop(); }
    bool isSequential() const override { return true; }
    qint64 bytesAvailable() const override { return qint64(Rest().size_bytes()); }

private:
    AudioClip clip;
    std::size_t next;
    bool loop;

public:
    QAudioSink sink{FormatOf(clip)};

private:
    static QAudioFormat FormatOf(const AudioClip& clip) {
        QAudioFormat format;
        format.setSampleFormat(QAudioFormat::Int16);
        format.setChannelCount(clip.Channels());
        format.setSampleRate(clip.SampleRate());
        return format;
    }

    std::span<const qint16> Rest() const {
        const auto all = clip.Samples();
        return all.subspan(loop ? next % all.size() : std::min(next, all.size()));
    }

    qint64 readData(char* to, qint64 size) override {
        const auto piece = Rest().first(std::min(Rest().size(), std::size_t(size) / sizeof(qint16)));
        std::memcpy(to, piece.data(), piece.size_bytes());
        next += piece.size();
        return qint64(piece.size_bytes());
    }

    qint64 writeData(const char*, qint64) override { return -1; }
};

// Each sound is decoded once and kept, as a child of the player.
class Audio::Output {
public:
    Output() {
        player->moveToThread(&thread);
        QObject::connect(&thread, &QThread::finished, player, &QObject::deleteLater);
        thread.start();
    }

    ~Output() {
        thread.quit();
        thread.wait();
    }

    void Play(const QString& sound, float volume) {
        QMetaObject::invokeMethod(player, [=, this] {
            if (QMediaDevices::defaultAudioOutput().isNull()) return;
            auto& effect = EffectOf(sound);
            effect.setVolume(volume);
            effect.play();
        });
    }

    void Stop(const QString& sound) {
        QMetaObject::invokeMethod(player, [=, this] {
            if (auto* effect = player->findChild<QSoundEffect*>(sound)) effect->stop();
        });
    }

    void StopAll() {
        QMetaObject::invokeMethod(player, [this] {
            for (auto* effect : player->findChildren<QSoundEffect*>()) effect->stop();
        });
    }

    void StartVoice(int id, const AudioClip& clip, double from, bool loop, double volume) {
        QMetaObject::invokeMethod(player, [=, this] {
            if (QMediaDevices::defaultAudioOutput().isNull()) return;
            auto* voice = voices[id] = new ClipVoice(clip, from, loop, player);
            voice->sink.setVolume(volume);
            voice->sink.start(voice);
        });
    }

    void SetVoiceVolume(int id, double volume) {
        QMetaObject::invokeMethod(player, [=, this] {
            if (auto* voice = voices.value(id)) voice->sink.setVolume(volume);
        });
    }

    void StopVoice(int id) {
        QMetaObject::invokeMethod(player, [=, this] { delete voices.take(id); });
    }

private:
    QSoundEffect& EffectOf(const QString& sound) {
        if (auto* kept = player->findChild<QSoundEffect*>(sound)) return *kept;
        auto* effect = new QSoundEffect(player);
        effect->setObjectName(sound);
        effect->setSource(QUrl("qrc:/sounds/" + sound + ".wav"));
        return *effect;
    }

    QThread thread;
    QObject* player = new QObject; // lives and ends on the thread
    QHash<int, ClipVoice*> voices; // its children
};

Audio::Audio() { current = this; }

Audio::~Audio() { current = nullptr; }

void Audio::Play(const QString& sound) {
    const float volume = VolumeOf({"Sound"});
    if (paused || volume == 0) return;
    OnPlay(sound);
    if (OpenOutput()) output->Play(sound, volume);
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
    if (OpenOutput()) output->StartVoice(lastVoice, clip, from, loop, volume);
    return lastVoice;
}

void Audio::SetVoiceVolume(int voice, double volume) {
    if (output) output->SetVoiceVolume(voice, volume);
}

void Audio::StopVoice(int voice) {
    if (output) output->StopVoice(voice);
}

void Audio::Stop(const QString& sound) {
    if (output) output->Stop(sound);
}

std::shared_ptr<AudioMixer> Audio::LoadMixer(const QString& resource) {
    const auto description = Storage::ReadResource(resource);
    if (!description) throw StorageException(resource, "there is no such mixer");
    mixer = std::make_shared<AudioMixer>(*description);
    return mixer;
}

void Audio::SetPaused(bool on) {
    if (std::exchange(paused, on) == on) return;
    if (paused && output) output->StopAll();
    OnPausedChanged();
}

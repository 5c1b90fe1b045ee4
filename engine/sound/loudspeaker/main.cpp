// A library of its own, loaded for the first sound: Qt Multimedia would slow down every start of the app.
#include <QAudioDevice>
#include <QAudioSink>
#include <QHash>
#include <QMediaDevices>
#include <QSoundEffect>
#include "engine/sound/loudspeaker.h"

namespace {
// A clip on its way to the loudspeaker.
class ClipVoice final : public QIODevice {
public:
    ClipVoice(AudioClip c, std::span<const qint16> samples, double from, bool l, QObject* parent) :
        QIODevice(parent),
        clip(std::move(c)),
        all(samples),
        next(std::size_t(from * clip.SampleRate()) * std::size_t(clip.Channels())),
        loop(l) {
        open(ReadOnly | Unbuffered);
    }
    ~ClipVoice() override { sink.stop(); }
    bool isSequential() const override { return true; }
    qint64 bytesAvailable() const override { return qint64(Rest().size_bytes()); }

private:
    AudioClip clip;
    std::span<const qint16> all;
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

    std::span<const qint16> Rest() const { return all.subspan(loop ? next % all.size() : std::min(next, all.size())); }

    qint64 readData(char* to, qint64 size) override {
        const auto piece = Rest().first(std::min(Rest().size(), std::size_t(size) / sizeof(qint16)));
        std::memcpy(to, piece.data(), piece.size_bytes());
        next += piece.size();
        return qint64(piece.size_bytes());
    }

    qint64 writeData(const char*, qint64) override { return -1; }
};

// Each sound is decoded once and kept, as a child.
class SystemLoudspeaker final : public Loudspeaker {
public:
    void Play(const QString& sound, float volume) override {
        if (QMediaDevices::defaultAudioOutput().isNull()) return;
        auto& effect = EffectOf(sound);
        effect.setVolume(volume);
        effect.play();
    }

    void Stop(const QString& sound) override {
        if (auto* effect = findChild<QSoundEffect*>(sound)) effect->stop();
    }

    void StopAll() override {
        for (auto* effect : findChildren<QSoundEffect*>()) effect->stop();
    }

    void StartVoice(int id, const AudioClip& clip, std::span<const qint16> samples, double from, bool loop, double volume) override {
        if (QMediaDevices::defaultAudioOutput().isNull()) return;
        auto* voice = voices[id] = new ClipVoice(clip, samples, from, loop, this);
        voice->sink.setVolume(volume);
        voice->sink.start(voice);
    }

    void SetVoiceVolume(int id, double volume) override {
        if (auto* voice = voices.value(id)) voice->sink.setVolume(volume);
    }

    void StopVoice(int id) override { delete voices.take(id); }

private:
    QSoundEffect& EffectOf(const QString& sound) {
        if (auto* kept = findChild<QSoundEffect*>(sound)) return *kept;
        auto* effect = new QSoundEffect(this);
        effect->setObjectName(sound);
        effect->setSource(QUrl("qrc:/sounds/" + sound + ".wav"));
        return *effect;
    }

    QHash<int, ClipVoice*> voices; // its children
};
}

Loudspeaker* newLoudspeaker() { return new SystemLoudspeaker; }

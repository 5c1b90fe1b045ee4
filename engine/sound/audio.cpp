#include "engine/sound/audio.h"
#include <QAudioDevice>
#include <QGuiApplication>
#include <QMediaDevices>
#include <QSoundEffect>
#include <QThread>
#include "engine/files/storage.h"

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
};

Audio::Audio() { current = this; }

Audio::~Audio() { current = nullptr; }

void Audio::Play(const QString& sound) {
    const float volume = mixer ? mixer->VolumeOf("Sound") : 1;
    if (paused || volume == 0) return;
    OnPlay(sound);
    if (QGuiApplication::platformName() == "offscreen") return; // what is not seen is not heard either
    if (!output) output = std::make_unique<Output>();
    output->Play(sound, volume);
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
    paused = on;
    if (paused && output) output->StopAll();
}

#pragma once
#include <QObject>
#include "engine/sound/audio_clip.h"

// What the app and its sound library know of each other. Made, called and freed on one thread.
class Loudspeaker : public QObject {
public:
    // `samples` are those of the clip.
    virtual void StartVoice(int id, const AudioClip& clip, std::span<const qint16> samples, double from, bool loop, double volume) = 0;
    virtual void SetVoiceVolume(int id, double volume) = 0;
    virtual void StopVoice(int id) = 0;
};

extern "C" Q_DECL_EXPORT Loudspeaker* newLoudspeaker();

#pragma once
#include <QByteArray>
#include <memory>
#include <span>
#include <vector>

// A decoded sound. Copies share it; it is freed with the last of them.
class AudioClip {
public:
    AudioClip() = default;
    AudioClip(std::vector<qint16> samples, int channels, int sampleRate);
    // WAV or MPEG audio, told by its bytes. Empty when they are no sound.
    static AudioClip Decode(const QByteArray& bytes);

    explicit operator bool() const { return !!samples; }
    bool operator==(const AudioClip&) const = default;
    std::span<const qint16> Samples() const; // the channels in turn
    int Channels() const { return channels; }
    int SampleRate() const { return sampleRate; }
    double Length() const; // in seconds
    QByteArray EncodeToWav() const;

private:
    std::shared_ptr<const std::vector<qint16>> samples;
    int channels = 0, sampleRate = 0;
};

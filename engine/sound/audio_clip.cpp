/*
 * Turns the bytes of a sound file into 16-bit samples and back into a WAV, all in memory. Decode
 * and EncodeToWav both go through openSound, which lets libsndfile work on a QBuffer by way of
 * callbacks. The library is looked up at run time; without it, decoding gives an empty clip and
 * encoding gives no bytes.
 */
#include "engine/sound/audio_clip.h"
#include <sndfile.h>
#include <QBuffer>
#include "engine/device/late_library.h"

namespace {
struct SoundFileLibrary : LateLibrary {
    SoundFileLibrary() : LateLibrary("sndfile", 1) {}
    using LateLibrary::isComplete;

// The header supplies only the type of each function; its address is found by name in the loaded
// library.
#define SOUND_FILE_FUNCTION(name) const decltype(&sf_##name) name = Find<decltype(&sf_##name)>("sf_" #name)
    SOUND_FILE_FUNCTION(open_virtual);
    SOUND_FILE_FUNCTION(command);
    SOUND_FILE_FUNCTION(read_short);
    SOUND_FILE_FUNCTION(write_short);
    SOUND_FILE_FUNCTION(close);
#undef SOUND_FILE_FUNCTION
};

const SoundFileLibrary& soundFiles() {
    // Loaded on first use, and once even if several threads ask.
    static const SoundFileLibrary loaded;
    return loaded;
}

using SoundFile = std::unique_ptr<SNDFILE, decltype(&sf_close)>;

// The handle keeps a pointer to the buffer, so the buffer must outlive it. A null handle never
// calls close.
SoundFile openSound(QBuffer& buffer, int mode, SF_INFO& info) {
    static SF_VIRTUAL_IO access{
        .get_filelen = [](void* device) -> sf_count_t { return static_cast<QBuffer*>(device)->size(); },
        .seek = [](sf_count_t offset, int whence, void* device) -> sf_count_t {
            auto* bytes = static_cast<QBuffer*>(device);
            // In a buffer of 100 bytes, an offset of -10 from the end leads to 90. Targets outside
            // the buffer are brought back to its nearest end.
            const auto to = offset + (whence == SEEK_CUR ? bytes->pos() : whence == SEEK_END ? bytes->size() : 0);
            bytes->seek(std::clamp<qint64>(to, 0, bytes->size()));
            return bytes->pos();
        },
        .read = [](void* to, sf_count_t count, void* device) -> sf_count_t {
            return static_cast<QBuffer*>(device)->read(static_cast<char*>(to), count);
        },
        .write = [](const void* from, sf_count_t count, void* device) -> sf_count_t {
            return static_cast<QBuffer*>(device)->write(static_cast<const char*>(from), count);
        },
        .tell = [](void* device) -> sf_count_t { return static_cast<QBuffer*>(device)->pos(); },
    };
    buffer.open(mode == SFM_READ ? QBuffer::ReadOnly : QBuffer::ReadWrite);
    return {soundFiles().isComplete ? soundFiles().open_virtual(&access, mode, &info, &buffer) : nullptr, soundFiles().close};
}
}

// Copies of a clip share these samples, which never change.
AudioClip::AudioClip(std::vector<qint16> s, int c, int rate) :
    samples(std::make_shared<const std::vector<qint16>>(std::move(s))), channels(c), sampleRate(rate) {}

AudioClip AudioClip::Decode(const QByteArray& bytes) {
    QBuffer buffer;
    buffer.setData(bytes);
    SF_INFO info{};
    const auto file = openSound(buffer, SFM_READ, info);
    if (!file) return {};
    // Float samples usually lie between -1 and 1, and without scaling they would nearly all become
    // 0 as whole numbers.
    if ((info.format & SF_FORMAT_SUBMASK) == SF_FORMAT_FLOAT)
        soundFiles().command(file.get(), SFC_SET_SCALE_FLOAT_INT_READ, nullptr, SF_TRUE);

    // Piece by piece: the length that a file claims may be anything.
    std::vector<qint16> all, piece(4096 * std::size_t(info.channels));
    // The count is in single values, not frames: a stereo piece holds 8192 of them. A count of 0
    // ends the loop.
    while (const auto count = soundFiles().read_short(file.get(), piece.data(), std::ssize(piece)))
        all.insert(all.end(), piece.begin(), piece.begin() + count);
    return all.empty() ? AudioClip() : AudioClip(std::move(all), info.channels, info.samplerate);
}

std::span<const qint16> AudioClip::Samples() const { return samples ? std::span(*samples) : std::span<const qint16>(); }

// Channels are interleaved: 88200 values in 2 channels at a rate of 44100 last 1 second.
double AudioClip::Length() const { return samples ? double(samples->size()) / channels / sampleRate : 0; }

QByteArray AudioClip::EncodeToWav() const {
    QBuffer buffer;
    SF_INFO info{.samplerate = sampleRate, .channels = channels, .format = SF_FORMAT_WAV | SF_FORMAT_PCM_16};
    // The file is closed at the end of this statement, which completes the WAV header, so the
    // buffer must not be read before.
    if (const auto file = openSound(buffer, SFM_WRITE, info)) soundFiles().write_short(file.get(), Samples().data(), std::ssize(Samples()));
    return buffer.data();
}

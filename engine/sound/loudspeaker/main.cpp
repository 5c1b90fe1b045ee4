// A library of its own, loaded for the first sound: every start of the app would pay for PulseAudio's, to which PipeWire
// answers, too. A stream names no output, so it sounds at the one that the user has chosen, and moves with that choice.
#include <pulse/pulseaudio.h>
#include <QCoreApplication>
#include <map>
#include <mutex>
#include "engine/sound/loudspeaker.h"

namespace {
// The thread that talks with the server. It calls back with its lock held, and never waits, so that the lock is soon had.
class ServerThread {
public:
    ServerThread() { pa_threaded_mainloop_start(loop); }
    ~ServerThread() {
        pa_threaded_mainloop_stop(loop);
        pa_threaded_mainloop_free(loop);
    }
    void lock() { pa_threaded_mainloop_lock(loop); }
    void unlock() { pa_threaded_mainloop_unlock(loop); }
    pa_mainloop_api* Api() { return pa_threaded_mainloop_get_api(loop); }

private:
    pa_threaded_mainloop* loop = pa_threaded_mainloop_new();
};

// A clip on its way to the server, which asks for the next piece.
class Voice {
public:
    Voice(AudioClip c, std::span<const qint16> samples, double from, bool l, double v) :
        loop(l),
        volume(v),
        clip(std::move(c)),
        all(samples),
        next(std::min(std::size_t(from * clip.SampleRate()) * std::size_t(clip.Channels()), all.size())) {}
    Voice(const Voice&) = delete;
    ~Voice() { Close(); }

    void Open(pa_context* server) {
        Close();
        const pa_sample_spec format{PA_SAMPLE_S16NE, std::uint32_t(clip.SampleRate()), std::uint8_t(clip.Channels())};
        stream = pa_stream_new(server, "Sound", &format, nullptr);
        if (!stream) return;
        pa_stream_set_write_callback(
            stream, [](pa_stream*, std::size_t size, void* voice) { static_cast<Voice*>(voice)->Write(size); }, this);
        // Long enough for a busy machine, and short, because a new volume is heard only after it.
        constexpr auto automatic = std::uint32_t(-1);
        const pa_buffer_attr buffer{automatic, std::uint32_t(pa_usec_to_bytes(200'000, &format)), automatic, automatic, automatic};
        pa_stream_connect_playback(stream, nullptr, &buffer, PA_STREAM_ADJUST_LATENCY, nullptr, nullptr);
    }

    const bool loop;
    double volume;

private:
    void Write(std::size_t size) {
        const auto wanted = size / sizeof(qint16);
        std::vector<qint16> piece(loop ? wanted : std::min(wanted, all.size() - next));
        for (auto& sample : piece) sample = qint16(all[next++ % all.size()] * volume);
        if (!piece.empty()) pa_stream_write(stream, piece.data(), piece.size() * sizeof(qint16), nullptr, 0, PA_SEEK_RELATIVE);
        if (loop || next < all.size()) return;
        pa_stream_set_write_callback(stream, nullptr, nullptr);
        heard = pa_stream_drain(
            stream, [](pa_stream*, int, void* voice) { static_cast<Voice*>(voice)->Close(); }, this);
    }

    void Close() {
        if (heard) {
            pa_operation_cancel(heard);
            pa_operation_unref(heard);
        }
        if (stream) {
            pa_stream_set_write_callback(stream, nullptr, nullptr);
            // One that the server is still opening can only be closed after that.
            if (pa_stream_disconnect(stream) < 0) pa_stream_set_state_callback(stream, CloseOnceOpen, nullptr);
            pa_stream_unref(stream);
        }
        heard = nullptr;
        stream = nullptr;
    }

    static void CloseOnceOpen(pa_stream* stream, void*) {
        if (pa_stream_get_state(stream) == PA_STREAM_READY) pa_stream_disconnect(stream);
    }

    AudioClip clip;
    std::span<const qint16> all;
    std::size_t next;
    pa_stream* stream = nullptr;
    pa_operation* heard = nullptr;
};

class SystemLoudspeaker final : public Loudspeaker {
public:
    ~SystemLoudspeaker() override {
        const std::scoped_lock lock(thread);
        voices.clear();
        Disconnect();
    }

    void StartVoice(int id, const AudioClip& clip, std::span<const qint16> samples, double from, bool loop, double volume) override {
        const std::scoped_lock lock(thread);
        if (!server || !PA_CONTEXT_IS_GOOD(pa_context_get_state(server))) Connect();
        auto& voice = voices.try_emplace(id, clip, samples, from, loop, volume).first->second;
        if (pa_context_get_state(server) == PA_CONTEXT_READY) voice.Open(server);
    }

    void SetVoiceVolume(int id, double volume) override {
        const std::scoped_lock lock(thread);
        if (const auto voice = voices.find(id); voice != voices.end()) voice->second.volume = volume;
    }

    void StopVoice(int id) override {
        const std::scoped_lock lock(thread);
        voices.erase(id);
    }

private:
    // Once more for a later sound, when there was no server or it has gone. Music then goes on.
    void Connect() {
        std::erase_if(voices, [](auto& each) { return !each.second.loop; });
        Disconnect();
        server = pa_context_new(thread.Api(), QCoreApplication::applicationName().toUtf8());
        pa_context_set_state_callback(
            server, [](pa_context*, void* me) { static_cast<SystemLoudspeaker*>(me)->OnServer(); }, this);
        pa_context_connect(server, nullptr, PA_CONTEXT_NOFLAGS, nullptr);
    }

    void OnServer() {
        const auto state = pa_context_get_state(server);
        if (state == PA_CONTEXT_READY)
            for (auto& [id, voice] : voices) voice.Open(server);
        if (state == PA_CONTEXT_FAILED && !std::exchange(hasWarned, true))
            qWarning("Nothing can be heard: %s", pa_strerror(pa_context_errno(server)));
    }

    void Disconnect() {
        if (!server) return;
        pa_context_set_state_callback(server, nullptr, nullptr);
        pa_context_disconnect(server);
        pa_context_unref(server);
    }

    ServerThread thread;
    pa_context* server = nullptr;
    std::map<int, Voice> voices;
    bool hasWarned = false;
};
}

Loudspeaker* newLoudspeaker() { return new SystemLoudspeaker; }

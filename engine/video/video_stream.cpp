/*
 * Plays one film through libmpv on a thread of its own, while the owner leaves wishes and picks up
 * results under a mutex. Steer and Wake set hasNews; Run wakes on it, copies the wishes and lets
 * Session take one step with the mutex released. A step sends what has changed, empties the
 * library's queue of events and draws if there is a new frame or size; Publish then lays the
 * result out for Take. Session needs no lock, since it is used on the stream's thread alone. Stop
 * has to come before Join, or the loop would not end.
 */
#include "engine/video/video_stream.h"
#include <QFileInfo>
#include <QNetworkProxy>
#include <QUrl>
#include <clocale>
#include <span>
#include "engine/video/mpv_library.h"

// As all other requests to this address go. Left alone, the library would ask the environment's proxy even for this machine.
static QByteArray proxyFor(const QUrl& address) {
    const auto proxy = QNetworkProxyFactory::proxyForQuery(QNetworkProxyQuery(address)).value(0);
    if (proxy.type() != QNetworkProxy::HttpProxy) return "none";
    // Put together by QUrl, which escapes what would break the address: a password "p@ss" becomes
    // "p%40ss", and its second half is not taken for the host.
    QUrl url;
    url.setScheme("http");
    url.setHost(proxy.hostName());
    url.setPort(proxy.port());
    url.setUserName(proxy.user());
    url.setPassword(proxy.password());
    return url.toEncoded();
}

// The library's side, on the stream's thread. A thread that draws must never wait for the player, so every call is asynchronous.
class VideoStream::Session {
public:
    explicit Session(const MpvLibrary& library) : mpv(library), handle(mpv.create()) {}

    // The renderer has to be freed while the player behind it still exists. Either may be null
    // after an Open that failed halfway.
    ~Session() {
        if (renderer) mpv.render_context_free(renderer);
        if (handle) mpv.terminate_destroy(handle);
    }

    bool Open(const QUrl& address, double startTime, VideoStream& owner) {
        if (!handle) return false;
        const auto url = address.toEncoded();
        for (const auto& [name, value] : options) mpv.set_option_string(handle, name, value);
        // Three fixed decimals, since the default of six digits in all would round 3725.125 and
        // lose its milliseconds.
        if (startTime > 0) mpv.set_option_string(handle, "start", QByteArray::number(startTime, 'f', 3));
        // In DASH a seek lands on the key frame after its target, so it must aim a segment earlier.
        if (url.contains(".mpd")) mpv.set_option_string(handle, "hr-seek-demuxer-offset", "6");
        mpv.set_option_string(handle, "http-proxy", proxyFor(address));
        mpv.set_option_string(handle, "audio-client-name", QCoreApplication::applicationName().toUtf8()); // in the sound mixer
        if (!QFileInfo::exists("/dev/snd")) mpv.set_option_string(handle, "ao", "pulse,null");            // ALSA would fill the console
        status.time = startTime;
        mpv_render_param software[] = {{MPV_RENDER_PARAM_API_TYPE, const_cast<char*>(MPV_RENDER_API_TYPE_SW)}, {}};
        // The renderer is made before loadfile is sent, so that the output named "libmpv" finds it
        // when the video starts.
        if (mpv.initialize(handle) < 0 || mpv.render_context_create(&renderer, handle, software) < 0) return false;
        mpv.set_wakeup_callback(handle, Wake, &owner);
        mpv.render_context_set_update_callback(renderer, Wake, &owner);
        // These are observed under the number 0. Arrive asks for the duration under 1, and by that
        // number Hear knows the answer that makes the film ready.
        for (auto* name : {"time-pos", "duration", "video-params/aspect", "paused-for-cache", "eof-reached", "demuxer-cache-state"})
            mpv.observe_property(handle, 0, name, MPV_FORMAT_NODE);
        Command({"loadfile", url});
        return true;
    }

    // Wishes are applied before the events are read: a new seek is then already marked as Sent,
    // and a time-pos still in the queue from before it cannot overwrite the target.
    Status Step(const Wishes& wishes) {
        const bool isResized = wishes.pictureSize != applied.pictureSize;
        Apply(wishes);
        for (mpv_event* event; (event = mpv.wait_event(handle, 0))->event_id != MPV_EVENT_NONE;) Hear(*event);
        const bool hasNewPicture = mpv.render_context_update(renderer) & MPV_RENDER_UPDATE_FRAME;
        Status now = status;
        // A resize draws the same frame again, since a paused film would bring no new one. The
        // least size is 16 by 16, so a panel of 300 by 0 gets a picture of 300 by 16.
        if (hasNewPicture || (isResized && status.isReady)) now.picture = Draw(wishes.pictureSize.expandedTo({16, 16}));
        return now;
    }

private:
    // clang-format off
    static constexpr std::pair<const char*, const char*> options[] = {
        {"config", "no"}, {"load-scripts", "no"}, {"ytdl", "no"}, {"osc", "no"}, {"load-stats-overlay", "no"},
        {"load-osd-console", "no"}, {"load-auto-profiles", "no"}, {"osd-level", "0"}, {"sid", "no"},
        {"demuxer-lavf-o", "protocol_whitelist=[http,https,tcp,tls,crypto]"}, {"tls-verify", "yes"}, {"network-timeout", "20"},
        {"vo", "libmpv"}, {"video-timing-offset", "0"}, {"panscan", "1"}, {"vd-lavc-threads", "2"}, {"ao", "pulse,alsa,null"},
        {"pause", "yes"}, {"keep-open", "yes"}, {"keep-open-pause", "no"}, {"hr-seek", "yes"}, {"cache", "yes"}, {"cache-secs", "30"}};
    // clang-format on

    void Command(std::initializer_list<const char*> words, int replyId = 0) {
        std::vector<const char*> list(words);
        list.push_back(nullptr);
        mpv.command_async(handle, replyId, list.data());
    }

    void Apply(const Wishes& to) {
        const Wishes from = std::exchange(applied, to);
        if (to.isPaused != from.isPaused) Command({"set", "pause", to.isPaused ? "yes" : "no"});
        if (to.isMuted != from.isMuted) Command({"set", "mute", to.isMuted ? "yes" : "no"});
        if (to.rate != from.rate) Command({"set", "speed", QByteArray::number(to.rate)});
        // Compared by number, so a second seek to the same place still counts. When the number
        // goes from 3 to 5 between two steps, one seek is sent, to the latest target and with 5 as
        // its reply id.
        if (to.seeks == from.seeks) return;
        Command({"seek", QByteArray::number(to.seekTarget, 'f', 3), "absolute"}, to.seeks);
        seek = Seek::Sent;
        status.time = to.seekTarget;
        status.hasEnded = false;
    }

    // Follows the latest seek through its stages: the reply with its number makes it Accepted, the
    // next SEEK event Running, and the restart after that ends it. With seek 3 just sent, the
    // reply to 2 and a restart caused by 2 are passed over, as the stage is still Sent. A restart
    // with no seek under way is the film's first start and also leads to Arrive.
    void Hear(const mpv_event& event) {
        switch (event.event_id) {
            case MPV_EVENT_COMMAND_REPLY:
                if (seek != Seek::Sent || int(event.reply_userdata) != applied.seeks) return;
                seek = Seek::Accepted;
                if (event.error < 0) Arrive();
                return;
            case MPV_EVENT_SEEK:
                if (seek == Seek::Accepted) seek = Seek::Running;
                return;
            case MPV_EVENT_PLAYBACK_RESTART:
                if (seek == Seek::None || seek == Seek::Running) Arrive();
                return;
            case MPV_EVENT_GET_PROPERTY_REPLY:
            case MPV_EVENT_PROPERTY_CHANGE:
                if (event.reply_userdata) status.isReady = true;
                return Note(*static_cast<const mpv_event_property*>(event.data));
            case MPV_EVENT_END_FILE:
                return End(*static_cast<const mpv_event_end_file*>(event.data));
            default:
                return;
        }
    }

    // Changes were not noted during the seek. The film is ready with the last answer, so that it has its duration by then.
    void Arrive() {
        // Cleared before the properties are asked for, because Note would ignore the answer about
        // eof-reached while a seek is under way.
        seek = Seek::None;
        status.seeksDone = applied.seeks;
        mpv.get_property_async(handle, 0, "eof-reached", MPV_FORMAT_NODE);
        mpv.get_property_async(handle, 1, "duration", MPV_FORMAT_NODE);
    }

    // With keep-open a film that has played through stays loaded and tells its end by eof-reached.
    // So a file that ends here counts as an error, unless it merely redirects to another.
    void End(const mpv_event_end_file& end) {
        const bool isUnreadable = end.error == MPV_ERROR_UNKNOWN_FORMAT || end.error == MPV_ERROR_NOTHING_TO_PLAY;
        if (end.reason == MPV_END_FILE_REASON_REDIRECT) return;
        status.error = isUnreadable ? MediaPlayerError::DecodeFailed : MediaPlayerError::LoadFailed;
    }

    void Note(const mpv_event_property& property) {
        if (property.format != MPV_FORMAT_NODE) return;
        const std::string_view name = property.name;
        const auto& value = *static_cast<const mpv_node*>(property.data);
        if (name == "duration") status.duration = std::max(0., value.u.double_);
        if (name == "video-params/aspect") status.aspect = value.u.double_;
        if (name == "paused-for-cache") status.isStalled = value.u.flag;
        if (name == "demuxer-cache-state") NoteRanges(Member(value, "seekable-ranges"));
        // Until the seek arrives, time and end may still speak of the place left behind. What is
        // noted above does not depend on that.
        if (seek != Seek::None) return;
        if (name == "time-pos") status.time = std::max(0., value.u.double_);
        if (name == "eof-reached") status.hasEnded = value.u.flag;
    }

    void NoteRanges(const mpv_node& ranges) {
        status.buffered.clear();
        if (ranges.format != MPV_FORMAT_NODE_ARRAY) return;
        for (const auto& range : std::span(ranges.u.list->values, ranges.u.list->num))
            status.buffered.push_back({Member(range, "start").u.double_, Member(range, "end").u.double_});
    }

    // A missing key or a node that is no map gives an empty node of format NONE. The copy is
    // shallow: lists inside it belong to the event and last until the next wait_event.
    static mpv_node Member(const mpv_node& map, std::string_view key) {
        for (int i = 0; map.format == MPV_FORMAT_NODE_MAP && i < map.u.list->num; ++i)
            if (map.u.list->keys[i] == key) return map.u.list->values[i];
        return {};
    }

    QImage Draw(QSize size) {
        QImage picture(size, QImage::Format_RGB32);
        int sides[] = {size.width(), size.height()}, waitsForItsTime = 0;
        std::size_t stride = picture.bytesPerLine();
        mpv_render_param target[] = {{MPV_RENDER_PARAM_SW_SIZE, sides},
                                     {MPV_RENDER_PARAM_SW_FORMAT, const_cast<char*>("bgr0")},
                                     {MPV_RENDER_PARAM_SW_STRIDE, &stride},
                                     {MPV_RENDER_PARAM_SW_POINTER, picture.bits()},
                                     {MPV_RENDER_PARAM_BLOCK_FOR_TARGET_TIME, &waitsForItsTime},
                                     {}};
        if (mpv.render_context_render(renderer, target) < 0) return {};
        auto* pixel = reinterpret_cast<QRgb*>(picture.bits());
        // One run over all pixels is enough, as rows of four-byte pixels have no padding: 101
        // pixels take 404 bytes. 0x00336699 becomes 0xFF336699.
        for (const auto* end = pixel + sides[0] * sides[1]; pixel != end; ++pixel) *pixel |= 0xFF000000; // Qt wants the spare byte set
        return picture;
    }

    const MpvLibrary& mpv;
    mpv_handle* handle;
    mpv_render_context* renderer = nullptr;
    enum class Seek { None, Sent, Accepted, Running } seek = Seek::None; // of the latest; an earlier one may end meanwhile
    Wishes applied;
    Status status;
};

VideoStream::VideoStream(const QString& url, double startTime) {
    // The library refuses to start otherwise, and Qt has taken the user's locale.
    [[maybe_unused]] static const auto* numbers = std::setlocale(LC_NUMERIC, "C");
    thread = std::thread([=, this] { Run(url, startTime); });
}

void VideoStream::Run(const QString& url, double startTime) {
    const QUrl address(url);
    // The library is loaded here, on the stream's thread, so the owner does not wait for it.
    const auto* library = address.scheme() == u"http" || address.scheme() == u"https" ? MpvLibrary::Get() : nullptr;
    if (!library) return Publish({.error = MediaPlayerError::LoadFailed});
    Session session(*library);
    if (!session.Open(address, startTime, *this)) return Publish({.error = MediaPlayerError::LoadFailed});
    while (true) {
        std::unique_lock lock(mutex);
        // The flag is cleared under the lock before the step. News that comes during the step sets
        // it again, and the next wait returns at once.
        woken.wait(lock, [this] { return std::exchange(hasNews, false) || isStopped; });
        // The lock belongs to the loop's scope and is released before session is destroyed, so a
        // Wake during that teardown can still take the mutex.
        if (isStopped) return;
        const Wishes wanted = wishes;
        lock.unlock();
        Publish(session.Step(wanted));
    }
}

void VideoStream::Publish(Status now) {
    const std::lock_guard lock(mutex);
    // A step without a drawing must not lose a picture that nobody has taken yet, so that one is
    // carried over into the new status.
    if (now.picture.isNull()) now.picture = std::move(status.picture);
    status = std::move(now);
}

VideoStream::Status VideoStream::Take() {
    const std::lock_guard lock(mutex);
    Status now = status;
    status.picture = {};
    return now;
}

void VideoStream::Steer(const Wishes& to) {
    const std::lock_guard lock(mutex);
    if (std::exchange(wishes, to) == to) return;
    hasNews = true;
    woken.notify_one();
}

void VideoStream::Stop() {
    const std::lock_guard lock(mutex);
    isStopped = true;
    woken.notify_one();
}

// libmpv must not be called from its own callbacks, so this just raises the flag and leaves the
// events to the next Step.
void VideoStream::Wake(void* stream) {
    auto& self = *static_cast<VideoStream*>(stream);
    const std::lock_guard lock(self.mutex);
    self.hasNews = true;
    self.woken.notify_one();
}

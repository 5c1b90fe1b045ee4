#include "engine/video/media_player.h"
#include <set>
#include "engine/device/device.h"
#include "engine/scene/background.h"
#include "engine/scene/stage.h"
#include "engine/video/video_stream.h"

static std::set<const MediaPlayer*> livingMediaPlayers;

QString ToString(MediaPlayerError error) {
    return error == MediaPlayerError::None ? "None" : error == MediaPlayerError::LoadFailed ? "LoadFailed" : "DecodeFailed";
}

MediaPlayer::MediaPlayer(PanelBody& body) : Panel(body) {
    livingMediaPlayers.insert(this);
    bindings.Add(Stage::Now().OnQueuedCalls, {life.get(), [this] { Update(); }});
    bindings.Add(Device::Now().OnPause, {life.get(), [this](bool paused) {
                                             isAppPaused = paused;
                                             Steer();
                                         }});
}

MediaPlayer::~MediaPlayer() {
    CloseMedia();
    livingMediaPlayers.erase(this);
}

bool MediaPlayer::IsAnyBusy() {
    return std::ranges::any_of(livingMediaPlayers, [](auto* p) { return p->stream && (!p->isReady || !p->isPaused || p->isSeeking); });
}

void MediaPlayer::OpenMedia(const QString& url, bool autoPlay, double startTime) {
    CloseMedia();
    isPaused = !autoPlay;
    time = startTime;
    stream = std::make_shared<VideoStream>(Device::Now().Profile().online ? url : QString(), startTime);
    Steer();
}

void MediaPlayer::CloseMedia() {
    isReady = hasStarted = isFinished = isSeeking = isStalled = false;
    seeks = seeksTold = 0;
    buffered.clear();
    if (!stream) return;
    stream->Stop();
    // Its thread may take a moment to end, which no frame should wait for.
    Background::Run([ending = std::move(stream)] { ending->Join(); });
}

void MediaPlayer::Play() {
    isPaused = isFinished;
    Steer();
}

void MediaPlayer::Pause() {
    isPaused = true;
    Steer();
}

void MediaPlayer::Seek(double seconds) {
    if (!isReady) return;
    time = seekTarget = std::clamp(seconds, 0., duration);
    ++seeks;
    isSeeking = true;
    isFinished = false;
    Steer();
}

void MediaPlayer::SetPlaybackRate(double to) {
    rate = to;
    Steer();
}

void MediaPlayer::SetMuted(bool on) {
    isMuted = on;
    Steer();
}

void MediaPlayer::Steer() {
    if (stream) stream->Steer({isPaused || isAppPaused, isMuted, rate, seeks, seekTarget, PictureSize()});
}

bool MediaPlayer::Tell(MediaPlayerEvent event) {
    const auto told = stream;
    OnEvent.Announce("film", event, MediaPlayerError::None);
    return stream == told;
}

void MediaPlayer::Fail(MediaPlayerError error) {
    CloseMedia();
    OnEvent.Announce("film", MediaPlayerEvent::Error, error);
}

void MediaPlayer::Update() {
    using enum MediaPlayerEvent;
    if (!stream) return;
    Steer(); // the panel may have a new size
    const auto now = stream->Take();
    if (!now.picture.isNull()) ShowPicture(now.picture);
    if (now.error != MediaPlayerError::None) return Fail(now.error);
    if (!now.isReady) return;
    duration = now.duration;
    buffered = now.buffered;
    if (now.aspect > 0) Store(aspect, now.aspect);

    if (!std::exchange(isReady, true) && !(Tell(ReadyToPlay) && Tell(FirstFrameReady))) return;
    if (!isPaused && !std::exchange(hasStarted, true) && !Tell(Started)) return;
    if (std::exchange(seeksTold, seeks) != seeks && !Tell(StartedSeeking)) return;
    if (now.seeksDone != seeks) return;
    if (!isFinished) time = now.time;
    if (std::exchange(isSeeking, false) && !Tell(FinishedSeeking)) return;
    if (std::exchange(isStalled, now.isStalled) != now.isStalled && !Tell(isStalled ? Stalled : Unstalled)) return;
    if (!now.hasEnded || isFinished || isSeeking) return;

    constexpr double endTolerance = 2; // to the library, a broken connection is an end too
    if (time < duration - endTolerance) return Fail(MediaPlayerError::LoadFailed);
    time = duration;
    isFinished = true;
    Pause();
    Tell(FinishedPlaying);
}

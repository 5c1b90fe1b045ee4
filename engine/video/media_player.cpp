#include "engine/video/media_player.h"
#include <QCoreApplication>
#include <QThreadPool>
#include <set>
#include "engine/device/clock.h"
#include "engine/device/device.h"
#include "engine/scene/stage.h"
#include "engine/video/video_stream.h"

static std::set<const MediaPlayer*> livingMediaPlayers;

QString ToString(MediaPlayerError error) {
    return error == MediaPlayerError::None ? "None" : error == MediaPlayerError::LoadFailed ? "LoadFailed" : "DecodeFailed";
}

// Where films end: in a moment, but long after on a dead line. The app does not stay for that, or its next start would find the data
// folder taken.
static QThreadPool& endingFilms() {
    static auto* threads = [] {
        qAddPostRoutine([] { endingFilms().waitForDone(1000); });
        return new QThreadPool; // deleting it would wait for all
    }();
    return *threads;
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
    if (startTime != brokeOffAt) brokeOffAt = -1; // by the place: a host may give a film a new address each time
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
    endingFilms().start([ending = std::move(stream)] { ending->Join(); });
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

// After a jump to the very end the library may tell of none.
bool MediaPlayer::StandsAtItsEnd(double now) {
    constexpr double lastPicture = 0.5, secondsToStand = 1;
    const double clock = Clock::SinceStart();
    if (isPaused || isAppPaused || isSeeking || isStalled || now != time || now < duration - lastPicture) hasStoodSince = clock;
    return clock - hasStoodSince > secondsToStand;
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
    const bool hasEnded = now.hasEnded || StandsAtItsEnd(now.time);
    if (!isFinished) time = now.time;
    if (std::exchange(isSeeking, false) && !Tell(FinishedSeeking)) return;
    if (std::exchange(isStalled, now.isStalled) != now.isStalled && !Tell(isStalled ? Stalled : Unstalled)) return;
    if (!hasEnded || isFinished || isSeeking) return;

    // To the library, a broken connection is an end too. But it does not break twice at one place: there the data ends.
    constexpr double endTolerance = 2, samePlace = 0.1;
    if (time < duration - endTolerance && std::abs(std::exchange(brokeOffAt, time) - time) > samePlace)
        return Fail(MediaPlayerError::LoadFailed);
    time = duration;
    isFinished = true;
    Pause();
    Tell(FinishedPlaying);
}

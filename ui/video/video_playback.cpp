/*
 * Takes one video through its phases: Load asks the host, OnLoadSuccess fetches a stream address
 * and opens it, and ReadyToPlay makes the phase Open. A failure worth another try only sets
 * MustAskAgain or MustReload; the try itself comes with the next CheckForVideoSync, so that must
 * be called regularly. The button holds what the user wants, apart from what the player does at
 * the moment, and SetHeld brings the two together. The place in the film survives each reopening
 * in videoTimeSaved.
 */
#include "ui/video/video_playback.h"

namespace ui {

// Connects the player and the host's client to the new object. One that is made by the constructor
// alone would hear from neither. The player is kept by reference and must outlive the playback.
std::shared_ptr<VideoPlayback> VideoPlayback::New(MediaPlayer& player, std::function<QString()> accessToken) {
    const auto playback = Make<VideoPlayback>(player, std::move(accessToken));
    player.OnEvent.Add({playback.get(), &VideoPlayback::OnPlayerEvent});
    playback->vimeoPlayer->OnLoadSuccess.Add({playback.get(), &VideoPlayback::OnLoadSuccess});
    playback->vimeoPlayer->OnLoadError.Add({playback.get(), &VideoPlayback::OnLoadError});
    return playback;
}

void VideoPlayback::Load(const QString& idOrUrl, StreamingResolution at, bool autoPlay) {
    CloseVideo();
    // Must stand between CloseVideo, which has just saved the old film's time, and the assignment.
    // The same film goes on where it stood, another one starts at 0.
    if (video != idOrUrl) videoTimeSaved = 0;
    video = idOrUrl;
    quality = at;
    opening = Opening::First;
    button = autoPlay ? VideoButton::Pause : VideoButton::Play;
    Ask();
}

void VideoPlayback::CloseVideo() {
    SaveTime();
    player.CloseMedia();
    phase = Phase::Idle;
}

void VideoPlayback::SaveTime() {
    // In the other phases the player's time does not belong to an open film and would overwrite
    // the place to return to.
    if (phase == Phase::Open) videoTimeSaved = player.CurrentTime();
}

void VideoPlayback::Ask() {
    phase = Phase::Asking;
    vimeoPlayer->SetAccessToken(accessToken());
    vimeoPlayer->Load(video);
}

void VideoPlayback::OnLoadSuccess() {
    // Drops an answer that comes after CloseVideo, which has set the phase to Idle.
    if (phase != Phase::Asking) return;
    // In a later round the error stays until the stream is ready, so the message does not come and
    // go with each try.
    if (opening == Opening::First) error.reset();
    OpenStream(opening);
}

void VideoPlayback::OnLoadError(services::VimeoErrorReason reason) {
    using enum services::VimeoErrorReason;
    if (phase != Phase::Asking) return;
    const bool hadAnAddress = opening == Opening::Reload;
    // At the first load only reasons that may pass are tried again; VideoNotFound, for one, ends
    // in Idle. After a failed reload any reason is tried again, because the film has had an
    // address before.
    const bool mayPass = hadAnAddress || reason == ConnectionError || reason == ServerError || reason == TokenRefused;
    phase = mayPass ? Phase::MustAskAgain : Phase::Idle;
    if (reason == TokenRefused) OnTokenRefused();
    error = reason == ConnectionError ? VideoErrorReason::NoInternetConnection : VideoErrorReason::LoadFailed;
    OnVideoError(*error);
}

void VideoPlayback::OpenStream(Opening why) {
    // Needs the phase from before this opening and the media still open, so it comes before both
    // are changed.
    SaveTime();
    player.CloseMedia();
    phase = Phase::Opening;
    opening = why;
    wasWaitingAtLastCheck = false;
    // When the quality changes twice in a row, both requests find the phase Opening. Only the
    // number tells them apart, so the address for the first is dropped.
    const auto open = [this, number = ++openings](const QString& url) {
        if (phase != Phase::Opening || number != openings) return;
        if (!url.isEmpty()) return player.OpenMedia(url, false, videoTimeSaved);
        // Without an address there is nothing to try again: CheckForVideoSync leaves Idle alone.
        phase = Phase::Idle;
        error = VideoErrorReason::LoadFailed;
        OnVideoError(*error);
    };
    vimeoPlayer->GetStreamingUrlForPlayer(why == Opening::Reload ? reloadQuality.value_or(quality) : quality, {this, open});
}

void VideoPlayback::ChangeQuality(StreamingResolution to) {
    quality = to;
    Log.Debug("ChangeQuality #1: {0}", to);
    // In the other phases no stream is open or under way, and the value only waits for a later
    // opening.
    if (phase == Phase::Open || phase == Phase::Opening) OpenStream(Opening::QualityChange);
    Log.Debug("ChangeQuality #2");
}

void VideoPlayback::Play() {
    // A finished film is left alone here; Rewind seeks to 0 before it calls Play.
    if (player.IsFinished()) return;
    button = VideoButton::Pause;
    // While held, only the wish is noted; SetHeld(false) then starts the film.
    if (!isHeld) player.Play();
}

void VideoPlayback::Pause() {
    // Rewind stays as it is, so a pause at the end does not turn it into Play.
    if (button == VideoButton::Pause) button = VideoButton::Play;
    player.Pause();
}

void VideoPlayback::Rewind() {
    Seek(0);
    Play();
}

void VideoPlayback::Seek(double seconds) {
    if (button == VideoButton::Rewind) button = VideoButton::Play;
    player.Seek(seconds);
}

void VideoPlayback::SetHeld(bool on) {
    isHeld = on;
    const bool plays = !isHeld && button == VideoButton::Pause;
    plays ? player.Play() : player.Pause();
}

bool VideoPlayback::IsLoading() const {
    // A paused film may lack data without counting as loading; a seek counts either way.
    if (phase == Phase::Open) return player.IsSeeking() || (player.IsStalled() && player.IsPlaying());
    return phase != Phase::Idle && !error;
}

// A stall or a seek may last from one check to the next, but no longer.
void VideoPlayback::CheckForVideoSync() {
    if (phase == Phase::MustAskAgain) return Ask();
    if (phase == Phase::MustReload) return TryReloadVideo();
    if (phase != Phase::Open) return;
    const bool isWaiting = IsLoading() && (!isHeld || player.IsSeeking());
    // It takes two checks in a row: the first stores true and gets false back, the second gets
    // true and reopens the stream. A finished seek, the end of a stall and a new opening clear the
    // mark, so a new wait is counted from the start.
    const bool hangs = std::exchange(wasWaitingAtLastCheck, isWaiting) && isWaiting;
    // The second case is a player that stands paused although the button says that it plays.
    if (hangs || (!isHeld && button == VideoButton::Pause && player.IsPaused())) TryReloadVideo();
}

void VideoPlayback::TryReloadVideo() {
    Log.Debug("TryReloadVideo");
    button = VideoButton::Pause;
    Log.Debug("RestoreVideoTimeAfterReloadVideo");
    OpenStream(Opening::Reload);
}

void VideoPlayback::OnPlayerEvent(MediaPlayerEvent event, MediaPlayerError code) {
    Log.Debug("Video Event : {0} {1}", event, code);
    switch (event) {
        case MediaPlayerEvent::ReadyToPlay:
            return OnReadyToPlay();
        case MediaPlayerEvent::FirstFrameReady:
            return OnVideoFirstFrameReady();
        case MediaPlayerEvent::FinishedPlaying:
            // Set before the signal, so that its listeners already find Rewind.
            button = VideoButton::Rewind;
            return OnVideoEnded();
        case MediaPlayerEvent::Error:
            return OnPlayerError(code);
        case MediaPlayerEvent::Stalled:
            return OnVideoStalled();
        case MediaPlayerEvent::Unstalled:
            wasWaitingAtLastCheck = false;
            return OnVideoUnstalled();
        case MediaPlayerEvent::FinishedSeeking:
            wasWaitingAtLastCheck = false;
            return;
        default:
            return;
    }
}

void VideoPlayback::OnReadyToPlay() {
    constexpr double nearTheEnd = 0.5;
    if (opening == Opening::Reload) Log.Debug("OnVideoReadyToPlayAfterReloadVideo");
    if (opening == Opening::QualityChange) Log.Debug("OnVideoReadyToPlayAfterQualityChange");
    phase = Phase::Open;
    error.reset();
    // With 60 seconds of film and 59.6 saved, which is past 59.5, the button becomes Rewind unless
    // the film is to play on. The check against 0 keeps a film with no known duration from
    // counting as ended.
    if (button != VideoButton::Pause && videoTimeSaved > 0 && videoTimeSaved > player.Duration() - nearTheEnd) button = VideoButton::Rewind;
    // Puts the new stream into the state that the button and the hold ask for: playing or paused.
    SetHeld(isHeld);
}

VideoErrorReason VideoPlayback::GetVideoErrorReason(MediaPlayerError code) {
    switch (code) {
        case MediaPlayerError::None:
            return VideoErrorReason::None;
        case MediaPlayerError::LoadFailed:
            return VideoErrorReason::LoadFailed;
        case MediaPlayerError::DecodeFailed:
            return VideoErrorReason::DecodeFailed;
    }
    throw std::out_of_range("error");
}

// The user is told only when a reload has failed too.
void VideoPlayback::OnPlayerError(MediaPlayerError code) {
    // Comes before the phase changes, because SaveTime reads the time only while it is Open.
    SaveTime();
    const auto reason = GetVideoErrorReason(code);
    const bool wasOpening = std::exchange(phase, Phase::MustReload) == Phase::Opening;
    if (wasOpening && opening == Opening::QualityChange) Log.Debug("OnQualityChangeError");
    if (wasOpening && opening == Opening::Reload) {
        Log.Debug("OnVideoReloadError");
        // The first failure leaves error unset and only leads to a reload. When that fails to load
        // too, it counts as a lost connection; a DecodeFailed keeps its name.
        error = reason == VideoErrorReason::LoadFailed ? VideoErrorReason::NoInternetConnection : reason;
        // The same address has failed again, so the client must drop what it holds, and the next
        // check asks the host for a new one.
        vimeoPlayer->Forget();
        phase = Phase::MustAskAgain;
    }
    OnVideoError(reason);
}
}

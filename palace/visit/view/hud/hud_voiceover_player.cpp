/*
 * Plays a voice clip with subtitles, moving from Silent through Fetching to Speaking. From there
 * the clip either ends by itself and raises OnEnd, or is skipped, fades out and raises OnSkip. The
 * state decides which late events still count.
 */
#include "palace/visit/view/hud/hud_voiceover_player.h"

namespace palace {

void HUDVoiceoverPlayer::PostConstruct() {
    speaker = Make<AudioSource>();
    speaker->SetGroup({"Voice"});
    BindTorvikEvent(buttonSkip->OnClick, &HUDVoiceoverPlayer::Skip);
    BindTorvikEvent(speaker->OnEnd, [this] {
        // An end reported during a fade out is ignored, so that a skipped clip does not raise
        // OnEnd as well.
        if (state != State::Speaking) return;
        state = State::Silent;
        buttonSkip->SetActive(false);
        fade.Kill();
        fade = subtitlesGroup->Fade(0, HUDFadeSeconds);
        OnEnd();
    });
}

void HUDVoiceoverPlayer::Start(const QString& clipUrl, const QString& subtitlesUrl) {
    if (clipUrl.isEmpty()) throw std::invalid_argument("Clip url must be valid!");
    if (subtitlesUrl.isEmpty()) throw std::invalid_argument("Subtitles url must be valid!");
    Stop();
    state = State::Fetching;
    subtitles->Clear();
    // Until the clip speaks, the subtitles get -1 instead of a position left from the last clip.
    subtitles->Initialize(subtitlesUrl, [this] { return state == State::Speaking ? speaker->Position() : -1; });
    buttonSkip->SetActive(true);
    fade = subtitlesGroup->Fade(1, HUDFadeSeconds);
    // Each request carries its own number. If a second Start makes it 2, the answer to 1 no longer
    // matches and is dropped.
    StorageController->Get<AudioClip>(clipUrl, {this, [this, asked = ++request](const services::StorageRequestResult<AudioClip>& answer) {
                                                    if (asked == request && state == State::Fetching) OnClip(answer.result);
                                                }});
}

void HUDVoiceoverPlayer::OnClip(const AudioClip& clip) {
    // The state is still Fetching, so Skip goes through its fade and raises OnSkip.
    if (!clip) return Skip();
    state = State::Speaking;
    // A skip turns the volume down to 0, which would otherwise mute this clip.
    speaker->SetVolume(1);
    speaker->Play(clip);
    if (isPaused) speaker->Pause();
}

void HUDVoiceoverPlayer::Skip() {
    if (state == State::Silent || state == State::FadingOut) return;
    Log.Debug("SkipVoiceover");
    state = State::FadingOut;
    buttonSkip->SetActive(false);
    fade.Kill();
    // The subtitles fade from their present alpha: at 0.5, half way through, they are at 0.25.
    fade = Tween::Run(Node(), HUDFadeSeconds, [this, alpha = subtitlesGroup->Alpha()](double share) {
        speaker->SetVolume(1 - share);
        subtitlesGroup->SetAlpha(alpha * (1 - share));
    });
    fade.OnComplete([this] {
        fade = {};
        // The player is Silent again before OnSkip, so a listener may start the next clip.
        Stop();
        OnSkip();
    });
}

// Raises neither signal. An answer still on its way is dropped because the state is no longer
// Fetching.
void HUDVoiceoverPlayer::Stop() {
    fade.Kill();
    speaker->Stop();
    buttonSkip->SetActive(false);
    subtitlesGroup->SetAlpha(0);
    state = State::Silent;
}

void HUDVoiceoverPlayer::SetPaused(bool on) {
    Log.Debug(on ? "TryPauseVoiceover" : "TryResumeVoiceover");
    // The flag is kept in every state, but the speaker is touched only on a real change during
    // speech.
    if (std::exchange(isPaused, on) != on && state == State::Speaking) on ? speaker->Pause() : speaker->Resume();
}
}

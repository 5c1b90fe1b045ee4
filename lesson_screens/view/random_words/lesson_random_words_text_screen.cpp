/*
 * Shows words one at a time with a countdown and an optional recording, then finishes the step.
 * The mediator loads the recordings, hands the words to the view in their final order and starts
 * it once it is both loaded and enabled. In the view, ShowWords waits out each word's seconds and
 * NextWord puts up the following one; after the last, OnShowingFinished goes back to the mediator.
 */
#include "lesson_screens/view/random_words/lesson_random_words_text_screen.h"
#include "lesson_screens/lesson_utilities.h"

namespace lesson_screens {

void LessonRandomWordsTextScreenView::SetWords(std::vector<Word> inOrder, int secondsEach) {
    wordsInfos = std::move(inOrder);
    interval = secondsEach;
    textCenterWord->SetAlpha(0);
}

void LessonRandomWordsTextScreenView::Resume() {
    // The word's index and remaining seconds are members, so a new routine goes on from where the
    // last one stood.
    StartCoroutine([this] { return ShowWords(); });
}

void LessonRandomWordsTextScreenView::OnViewDisable() {
    audioSource->Stop();
    LessonStepScreenView::OnViewDisable();
}

Routine LessonRandomWordsTextScreenView::ShowWords() {
    constexpr double fadeOut = 1;
    // True just for the first start; a resumed word is neither skipped nor played again from here.
    if (currentWordIndex < 0) NextWord();
    while (IsInProgress()) {
        // The wait comes before the test, so even an interval of 0 keeps a word for a second. An
        // interval of 3 gives three seconds and one more for the fade.
        do {
            co_await Seconds(1);
            seconds = std::max(0, seconds - 1);
            countdown->Show(seconds, interval);
        } while (seconds > 0);
        fade = textCenterWord->Fade(0, fadeOut);
        co_await Seconds(fadeOut);
        NextWord();
    }
    Dispatch(OnShowingFinished);
}

void LessonRandomWordsTextScreenView::NextWord() {
    // A fade-out still running would work against the fade-in below.
    fade.Kill();
    ++currentWordIndex;
    // Past the last word, or at once for an empty list, the text is cleared and the loop in
    // ShowWords ends.
    if (!IsInProgress()) return textCenterWord->SetText({});
    const auto& word = wordsInfos[currentWordIndex];
    textWordsCount->SetText(Format("{0}/{1}", currentWordIndex + 1, wordsInfos.size()));
    textCenterWord->SetText(word.text);
    fade = textCenterWord->Fade(1, 0.2);
    // A word without a recording silences the one before it.
    word.recording ? audioSource->Play(word.recording) : audioSource->Stop();
    seconds = interval;
    countdown->Show(seconds, interval);
}

void LessonRandomWordsTextScreenMediator::OnAwake() {
    QStringList urls;
    for (const auto& option : StepData.Options)
        if (!option.AudioUrl.trimmed().isEmpty()) urls << option.AudioUrl;
    Log.Debug([this] { return Step().DataRaw(); });
    Log.Debug("Audio URLs:");
    for (const auto& url : urls) Log.Debug(url);
    View->SetHeader(StepData.Prompt);
    View->ShowLoading();
    View->SetMainButtonActive(false);
    StorageController->Get<AudioClip>(urls, {this, &LessonRandomWordsTextScreenMediator::OnRecordingsLoaded});
}

void LessonRandomWordsTextScreenMediator::OnRecordingsLoaded(const services::StorageRequestResults<AudioClip>& recordings) {
    std::vector<LessonRandomWordsTextScreenView::Word> words;
    for (const auto& option : StepData.Randomize ? LessonUtilities::Shuffle(StepData.Options) : StepData.Options)
        words.push_back({option.Text, recordings.contains(option.AudioUrl) ? recordings.at(option.AudioUrl).result : AudioClip()});
    // Limited while still a double, because converting a value outside the range of int is
    // undefined.
    View->SetWords(std::move(words), int(std::clamp<double>(StepData.Interval, 0, INT_MAX)));
    View->HideLoading();
    Ready();
    // Loading and enabling may come in either order. This covers enabling first; OnEnabled covers
    // loading first.
    if (isEnabled) View->Resume();
}

void LessonRandomWordsTextScreenMediator::OnEnabled() {
    isEnabled = true;
    EventMap->Map(*View, LessonRandomWordsTextScreenView::OnShowingFinished, this, [this] {
        Log.Debug("OnWordsShowingComplete");
        if (!IsFinished()) Finished();
    });
    if (IsReady() && !IsFinished()) View->Resume();
}
}

/*
 * Declares a timed run through a list of words and the mediator that feeds it. The view keeps its
 * progress in members so that it can be stopped and resumed, and tells the mediator by an event
 * when the list is through. The mediator then finishes the step, which opens the main button and
 * the way back.
 */
#pragma once
#include "engine/sound/audio_source.h"
#include "lesson_screens/view/components/countdown_component.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/films_and_words.h"

namespace lesson_screens {

// Shows and speaks one word after another. While it is disabled, the word keeps its seconds.
class LessonRandomWordsTextScreenView final : public LessonStepScreenView {
public:
    inline static constexpr Event<> OnShowingFinished{type<LessonRandomWordsTextScreenView>, "OnShowingFinished"};
    struct Word {
        QString text;
        AudioClip recording; // may be empty
    };

    void SetWords(std::vector<Word> inOrder, int secondsEach);
    // Needs SetWords first: with no words it would report the end at once.
    void Resume(); // or starts

private:
    void OnViewDisable() override;
    Routine ShowWords();
    void NextWord();
    // The signed size matters: against an unsigned one, the starting index of -1 would turn into a
    // huge number and count as finished.
    bool IsInProgress() const { return currentWordIndex < std::ssize(wordsInfos); }

    Widget<Label> textCenterWord{this, "word"};
    Widget<Label> textWordsCount{this, "count"};
    Widget<CountdownComponent> countdown{this, "countdown"};
    std::shared_ptr<AudioSource> audioSource = Make<AudioSource>();
    std::vector<Word> wordsInfos;
    // The index is -1 until the first word is put up; seconds is what the current word has left.
    int interval = 0, currentWordIndex = -1, seconds = 0;
    Tween fade;
};

class LessonRandomWordsTextScreenMediator final
    : public LessonStepScreenMediator<LessonRandomWordsTextScreenView, records::LessonStepDataRandomWords> {
    bool HasCorrectStatement() const override { return false; }
    bool BackButtonEnabled() const override { return IsFinished(); }
    void OnAwake() override;
    void OnEnabled() override;
    void OnDisabled() override { isEnabled = false; }
    void OnFinished() override { View->SetMainButtonActive(true); }
    void OnRecordingsLoaded(const services::StorageRequestResults<AudioClip>& recordings);

    Inject<services::IStorageController> StorageController{this};
    // Tells OnRecordingsLoaded whether to start the words itself or leave that to OnEnabled.
    bool isEnabled = false;
};
}

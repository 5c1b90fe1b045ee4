/*
 * Offers the whole lesson interface in one object and passes most calls on to its parts, which
 * look after attempts, queries, start rules, interruptions and steps. It holds only the current
 * lesson, its start context and the lesson completed last. Start or Resume makes a lesson current,
 * which the methods that drive its steps require; ResetLessonInfo with true ends that.
 */
#pragma once
#include "learning/lessons/internal/lesson_interruptions.h"
#include "learning/lessons/internal/lesson_start_rules.h"
#include "learning/lessons/internal/step_player.h"
#include "learning/lessons/lesson_controller.h"

namespace learning {

// Knows which lesson is played, and hands everything else to the part whose job it is.
class LessonController final : public Object, public ILessonController {
    using Lesson = records::Lesson;
    using AttemptPointer = std::shared_ptr<const records::LessonAttempt>;

    // Without an access label all of this is private, so callers go through ILessonController.
    bool IsInLesson() const override { return currentLesson.has_value(); }
    // Points into the optional: null without a lesson, and no longer valid once the lesson is
    // reset.
    const Lesson* CurrentLesson() const override { return currentLesson ? &*currentLesson : nullptr; }
    // Comes from the player, whereas GetAttempt looks in the store by lesson id.
    AttemptPointer CurrentLessonAttempt() const override { return Player->Attempt(); }
    const records::LessonStep* CurrentStep() const override;
    // May be null, which CurrentStep checks before it takes the step.
    StepHistory::Runtime CurrentStepRuntime() const override { return Player->Steps().Newest(); }
    int CurrentLessonStepsCount() const override { return Player->StepsCount(); }
    int CurrentVisibleStepIndex() const override { return Player->Steps().VisibleIndex(); }
    // None while no lesson is current.
    LessonStartContext CurrentLessonStartContext() const override { return startContext; }
    bool IsPaused() const override { return Player->IsPaused(); }
    const Lesson* LastCompleteLesson() const override { return lastCompleteLesson ? &*lastCompleteLesson : nullptr; }

    // Throws if a lesson is current already. A refusal by the rules comes as an event, not as an
    // exception.
    void Start(const Lesson* lesson, LessonStartContext context) override;
    void Resume(const Lesson* lesson, LessonStartContext context) override;
    void Restart(LessonStartContext context) override;
    void Quit() override;

    // The caller brings the runtime, so the current lesson is not looked at.
    void SetStepState(records::LessonStepRuntime& runtime, records::LessonStepState state) override {
        Player->SetStepState(runtime, state);
    }
    // Needs no Playing(), as PlayedLesson() already throws when there is no lesson to take the id
    // from.
    void AnswerStep(const QJsonValue& answer) override { Player->Answer(PlayedLesson().Id, answer); }
    // Goes through Playing(), so without a lesson it throws std::logic_error and leaves the player
    // untouched.
    void NextStep() override { Playing().Next(); }
    void PrevStep() override { Playing().Prev(); }
    void Pause() override { Playing().Pause(); }
    void Unpause() override { Playing().Unpause(); }
    // These questions go straight to the player, without the check for a current lesson.
    bool CheckPrevStepAvailable() const override { return Player->CanGoBack(); }
    bool CheckMenuAvailable() const override { return Player->IsMenuAvailable(); }
    bool CheckIsOnTheLastStep() const override { return Player->IsOnTheLastStep(); }

    // The attempt is looked up now, so it should be in the store before this call; otherwise Begin
    // is handed null.
    void SetCurrentAttempt() override { Player->Begin(Attempts->Get(PlayedLesson().Id)); }
    void SetCurrentStep(const records::LessonStep& step) override { Playing().SetCurrentStep(step); }
    void SetCurrentStepScreenShowing(const ui::ScreenBase& screen) override { Playing().SetScreenShowing(screen); }
    void RegisterAnswer() override { Playing().RegisterAnswer(); }
    // True when the lesson is over, false when it is about to be restarted.
    void ResetLessonInfo(bool resetCurrentLesson) override;

    int AttemptsCount() const override { return Attempts->Count(); }
    AttemptPointer GetAttempt(int lessonId) const override { return Attempts->Get(lessonId); }
    // The store dispatches the events for these changes, so none are sent from here.
    void AddAttempts(const std::vector<records::LessonAttempt>& attempts) override { Attempts->Add(attempts); }
    void UpdateAttempt(const records::LessonAttempt& attempt) override { Attempts->Update(attempt); }
    void ResetAttempts() override { Attempts->Reset(); }

    LessonActivity CheckLessonActive(const Lesson& lesson) const override { return Queries->Activity(lesson); }
    bool CheckLessonNearestAvailable(const Lesson& lesson) const override { return Queries->IsNearestAvailable(lesson); }
    // Half done means in progress with a StepIndex above 0. Start uses this to decide whether to
    // resume instead.
    bool CheckLessonStartedButNotComplete(const Lesson& lesson) const override { return Attempts->IsHalfDone(lesson.Id); }
    bool CheckLessonWasEverComplete(int lessonId) const override { return Attempts->WasEverComplete(lessonId); }
    const Lesson* GetLesson(int lessonId, int moduleId) const override { return Queries->GetLesson(lessonId, moduleId); }
    const Lesson* GetLessonMemoryPalacesIntro() const override { return Queries->GetMemoryPalacesIntro(); }
    records::LessonsStatistics GetLessonsStatistics() const override { return Attempts->Statistics(); }
    int GetCompletedLessonsCount() const override { return Attempts->CompletedCount(); }

    void UpdateLessonInterruptionInfo() override;
    // Reads what UpdateLessonInterruptionInfo has stored, and is empty if there is nothing. The
    // overload that takes a lesson builds its answer from that lesson and its attempt instead.
    std::optional<records::LessonInterruptionInfo> GetInterruptedLessonInfo() override { return Interruptions->Read(); }
    void ClearInterruptedLessonInfo() override { Interruptions->Clear(); }
    records::LessonInterruptionInfo GetInterruptedLessonInfo(const Lesson& lesson) const override;

    void PostConstruct() override;
    // Guards Start and Resume. Restart needs the opposite and calls PlayedLesson().
    void RequireNoLesson() const;
    // These two throw while no lesson is current.
    const Lesson& PlayedLesson() const;
    // To be preferred to Player in methods that drive the steps, for the sake of its check.
    StepPlayer& Playing() const;

    Logger Log{this, LogLevel::Debug};
    Inject<IEventMap> EventMap{this};
    Inject<LessonAttempts> Attempts{this};
    Inject<LessonQueries> Queries{this};
    Inject<LessonStartRules> StartRules{this};
    Inject<LessonInterruptions> Interruptions{this};
    Inject<StepPlayer> Player{this};
    // A copy, so the caller's lesson needn't outlive the call to Start or Resume. Whether it has a
    // value is what decides IsInLesson.
    std::optional<Lesson> currentLesson;
    std::optional<Lesson> lastCompleteLesson;
    // Set and cleared along with currentLesson; Restart alone changes it while the lesson stays.
    LessonStartContext startContext = LessonStartContext::None;
};
}

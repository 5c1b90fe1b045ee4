#pragma once
#include <memory>
#include <optional>
#include "learning/lessons/lesson_activity.h"
#include "learning/lessons/lesson_event.h"
#include "records/lessons/lesson_interruption_info.h"

namespace ui {
class ScreenBase;
}

namespace learning {

// The lesson being played, and the user's progress in all lessons. It checks and announces; the chains bound to
// LessonEvent ask the server and change the screens. What needs a lesson throws "Lesson not started" without one.
class ILessonController {
public:
    virtual ~ILessonController() = default;

    // The current run. Until the server has answered a start, there is a lesson but no attempt and no step.
    // Keep a step by its runtime, and a lesson by copy: the plain pointers end with the run.
    virtual bool IsInLesson() const = 0;
    virtual const records::Lesson* CurrentLesson() const = 0;
    virtual std::shared_ptr<const records::LessonAttempt> CurrentLessonAttempt() const = 0;
    virtual const records::LessonStep* CurrentStep() const = 0; // the newest, also while the user looks back
    virtual std::shared_ptr<records::LessonStepRuntime> CurrentStepRuntime() const = 0;
    virtual int CurrentLessonStepsCount() const = 0;
    virtual int CurrentVisibleStepIndex() const = 0;
    virtual LessonStartContext CurrentLessonStartContext() const = 0;
    virtual bool IsPaused() const = 0;
    virtual const records::Lesson* LastCompleteLesson() const = 0; // until the next start

    // A refusal is a cancel event, and its popup opens by itself. Start and Resume throw while a lesson is current.
    virtual void Start(const records::Lesson* lesson, LessonStartContext context) = 0;
    virtual void Resume(const records::Lesson* lesson, LessonStartContext context) = 0;
    virtual void Restart(LessonStartContext context) = 0;
    virtual void Quit() = 0;

    // For the step screens, their header and the menu.
    virtual void SetStepState(records::LessonStepRuntime& runtime, records::LessonStepState state) = 0;
    virtual void AnswerStep(const QJsonValue& answer) = 0;
    virtual void NextStep() = 0;
    virtual void PrevStep() = 0;
    virtual void Pause() = 0;
    virtual void Unpause() = 0;
    virtual bool CheckPrevStepAvailable() const = 0;
    virtual bool CheckMenuAvailable() const = 0;
    virtual bool CheckIsOnTheLastStep() const = 0;

    // For the chains.
    virtual void SetCurrentAttempt() = 0;
    virtual void SetCurrentStep(const records::LessonStep& step) = 0;
    virtual void SetCurrentStepScreenShowing(const ui::ScreenBase& screen) = 0;
    virtual void RegisterAnswer() = 0;
    virtual void ResetLessonInfo(bool resetCurrentLesson) = 0;

    // One attempt a lesson, updated in place: whoever keeps it sees the latest values.
    virtual int AttemptsCount() const = 0;
    virtual std::shared_ptr<const records::LessonAttempt> GetAttempt(int lessonId) const = 0;
    std::shared_ptr<const records::LessonAttempt> GetAttempt(const records::Lesson& lesson) const { return GetAttempt(lesson.Id); }
    virtual void AddAttempts(const std::vector<records::LessonAttempt>& attempts) = 0;
    virtual void UpdateAttempt(const records::LessonAttempt& attempt) = 0;
    virtual void ResetAttempts() = 0;

    // Progress.
    virtual LessonActivity CheckLessonActive(const records::Lesson& lesson) const = 0;
    virtual bool CheckLessonNearestAvailable(const records::Lesson& lesson) const = 0; // the next to take in its module
    virtual bool CheckLessonStartedButNotComplete(const records::Lesson& lesson) const = 0;
    virtual bool CheckLessonWasEverComplete(int lessonId) const = 0;
    virtual const records::Lesson* GetLesson(int lessonId, int moduleId) const = 0;
    virtual const records::Lesson* GetLessonMemoryPalacesIntro() const = 0;
    virtual records::LessonsStatistics GetLessonsStatistics() const = 0;
    virtual int GetCompletedLessonsCount() const = 0;

    // The lesson that was left unfinished, as the device remembers it. A record that no longer fits is cleared when read.
    virtual void UpdateLessonInterruptionInfo() = 0;
    virtual std::optional<records::LessonInterruptionInfo> GetInterruptedLessonInfo() = 0;
    virtual void ClearInterruptedLessonInfo() = 0;
    // The same record for any lesson, made from its attempt.
    virtual records::LessonInterruptionInfo GetInterruptedLessonInfo(const records::Lesson& lesson) const = 0;
};
}

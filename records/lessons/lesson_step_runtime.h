#pragma once
#include <functional>
#include "records/lessons/lesson_step.h"

namespace records {
enum class LessonStepState { None, Ready, Finished, Answered, Completed };

// A step while its lesson runs. Nothing of it travels but the answer.
class LessonStepRuntime {
public:
    explicit LessonStepRuntime(const LessonStep& step);

    const LessonStep Step;
    QString DataRaw() const { return Step.DataRaw(); }

    // Read anew at each call; none when the step has no content. Throws RecordException.
    template <class T> std::optional<T> GetData() const { return fromJson<std::optional<T>>(Step.data); }

    LessonStepState State() const { return state; }
    void SetState(LessonStepState value) { state = value; }
    bool IsReady() const { return state > LessonStepState::None; }
    bool IsAnswered() const { return state > LessonStepState::Finished; }
    bool IsCompleted() const { return state > LessonStepState::Answered; }

    bool IsShown() const { return isShown; }
    void SetShown() { isShown = true; }

    bool HasTimer() const { return Step.HasTimer(); }
    int SecondsLeft() const { return secondsLeft; }
    void DecrementSecondsLeft();

    const QJsonValue& AnswerObject() const { return answer; }
    void SetAnswerObject(const QJsonValue& value) { answer = value; }

    // The step's screen sets these two when it is made; until then both are false.
    void SetBackButtonPredicate(std::function<bool()> predicate) { backButton = std::move(predicate); }
    void SetHeartsVisibilityPredicate(std::function<bool()> predicate) { heartsVisibility = std::move(predicate); }
    bool BackButtonEnabled() const { return backButton && backButton(); }
    bool HeartsVisible() const { return heartsVisibility && heartsVisibility(); }

private:
    LessonStepState state = LessonStepState::None;
    int secondsLeft;
    bool isShown = false;
    QJsonValue answer;
    std::function<bool()> backButton;
    std::function<bool()> heartsVisibility;
};
}

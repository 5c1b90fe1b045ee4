#pragma once
#include <exception>
#include "framework/core/event.h"
#include "learning/lessons/lesson_start_cancel_info.h"
#include "records/lessons/lesson_exchange.h"
#include "records/lessons/lesson_step_runtime.h"

namespace learning {

enum class LessonNextStepCancelReason { NoHearts = 1 };

// Cancel: refused on the device, before anything happened. Fail: the server or a screen failed.
// A step travels as the address of its runtime's Step, so a screen can tell its own by comparing addresses.
struct LessonEvent {
    inline static constexpr Event<> Start{type<LessonEvent>, "Start"};
    inline static constexpr Event<> StartSuccess{type<LessonEvent>, "StartSuccess"}; // the first step is on screen
    inline static constexpr Event<LessonStartCancelInfo> StartCancel{type<LessonEvent>, "StartCancel"};
    inline static constexpr Event<std::exception_ptr> StartFail{type<LessonEvent>, "StartFail"};

    inline static constexpr Event<> Restart{type<LessonEvent>, "Restart"};
    inline static constexpr Event<> RestartSuccess{type<LessonEvent>, "RestartSuccess"};
    inline static constexpr Event<LessonStartCancelInfo> RestartCancel{type<LessonEvent>, "RestartCancel"};
    inline static constexpr Event<std::exception_ptr> RestartFail{type<LessonEvent>, "RestartFail"};

    inline static constexpr Event<> Resume{type<LessonEvent>, "Resume"};
    inline static constexpr Event<> ResumeSuccess{type<LessonEvent>, "ResumeSuccess"};
    inline static constexpr Event<LessonStartCancelInfo> ResumeCancel{type<LessonEvent>, "ResumeCancel"};
    inline static constexpr Event<std::exception_ptr> ResumeFail{type<LessonEvent>, "ResumeFail"};

    inline static constexpr Event<records::LessonStepAnswerDto> AnswerStep{type<LessonEvent>, "AnswerStep"};
    // The server has stored the answer, right or wrong.
    inline static constexpr Event<> AnswerStepSuccess{type<LessonEvent>, "AnswerStepSuccess"};
    inline static constexpr Event<std::exception_ptr> AnswerStepFail{type<LessonEvent>, "AnswerStepFail"};

    inline static constexpr Event<> NextStep{type<LessonEvent>, "NextStep"};       // the server is asked
    inline static constexpr Event<> NextStepSet{type<LessonEvent>, "NextStepSet"}; // its step is the current one, not yet shown
    inline static constexpr Event<> NextStepSuccess{type<LessonEvent>, "NextStepSuccess"};
    inline static constexpr Event<LessonNextStepCancelReason> NextStepCancel{type<LessonEvent>, "NextStepCancel"};
    inline static constexpr Event<std::exception_ptr> NextStepFail{type<LessonEvent>, "NextStepFail"};

    inline static constexpr Event<const records::LessonStep*, records::LessonStepState> StepStateChanged{type<LessonEvent>,
                                                                                                         "StepStateChanged"};
    inline static constexpr Event<const records::LessonStep*> StepAutoContinueRequested{type<LessonEvent>, "StepAutoContinueRequested"};

    // No lesson is current any more.
    inline static constexpr Event<records::Lesson> Complete{type<LessonEvent>, "Complete"};

    inline static constexpr Event<records::Lesson, LessonStartContext> Quit{type<LessonEvent>, "Quit"};
    inline static constexpr Event<> QuitSuccess{type<LessonEvent>, "QuitSuccess"};
    inline static constexpr Event<std::exception_ptr> QuitFail{type<LessonEvent>, "QuitFail"};

    inline static constexpr Event<records::LessonAttempt> AttemptUpdated{type<LessonEvent>, "AttemptUpdated"};
    inline static constexpr Event<> AttemptsLoaded{type<LessonEvent>, "AttemptsLoaded"};
    inline static constexpr Event<> AttemptsReset{type<LessonEvent>, "AttemptsReset"};

    inline static constexpr Event<int> OnTimerTick{type<LessonEvent>, "OnTimerTick"}; // the seconds left
    inline static constexpr Event<bool> OnPause{type<LessonEvent>, "OnPause"};
};
}

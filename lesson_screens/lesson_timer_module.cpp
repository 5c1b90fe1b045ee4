/*
 * Ties the clearing of the countdown to the lesson events Start, Restart, AttemptsReset and Quit,
 * so that time left over from one lesson does not run on into another.
 */
#include "lesson_screens/lesson_timer_module.h"
#include "learning/lessons/lesson_event.h"
#include "lesson_screens/internal/lesson_countdown.h"

namespace lesson_screens {

class LessonCountdownClearCommand final : public Command<> {
    Inject<LessonCountdown> Countdown{this};
    void Execute() override { Countdown->Clear(); }
};

void LessonTimerModule::PostConstruct() {
    using learning::LessonEvent;
    InjectionBinder->Bind<LessonCountdown>();

    // Attempts are reset when the user leaves.
    CommandBinder->Bind(LessonEvent::Start).And(LessonEvent::Restart).And(LessonEvent::AttemptsReset).To<LessonCountdownClearCommand>();
    CommandBinder->Bind(LessonEvent::Quit).To<LessonCountdownClearCommand>();
}
}

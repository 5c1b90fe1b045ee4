#pragma once
#include "framework/core/event_map.h"
#include "framework/module.h"
#include "learning/lessons/lesson_start_cancel_info.h"

namespace learning {

// The lesson runtime, and the order in which the work of a lesson happens.
class LessonModule final : public Module {
    void PostConstruct() override;
    void BindStarts();
    void BindSteps();
    void BindQuit();
    void BindCatchingUp();

    Inject<IEventMap> EventMap{this};
    ICommandBinding attemptsRefresh, answerFailure;
    LessonStartMode startMode{};
};
}

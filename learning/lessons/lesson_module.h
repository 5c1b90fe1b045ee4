#pragma once
#include "framework/module.h"

namespace learning {

// The lesson runtime, and the order in which the work of a lesson happens.
class LessonModule final : public Module {
    void PostConstruct() override;
    void BindStarts();
    void BindSteps();
    void BindQuit();
    void BindCatchingUp();

    ICommandBinding attemptsRefresh, answerFailure;
};
}

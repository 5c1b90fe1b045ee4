#pragma once
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"
#include "learning/hearts/hearts_controller.h"
#include "records/lessons/lesson_step_runtime.h"

namespace learning {

// Counts a step's seconds down, and does what the step asks for when they are gone.
class StepTimer final : public Object {
public:
    // Does nothing while it runs, and for a step that is answered or has no seconds left.
    void Start(std::shared_ptr<records::LessonStepRuntime> runtime);
    void Stop();

private:
    void Tick();
    void TimeOut(const records::LessonStep& step);

    Logger Log{this, LogLevel::Debug};
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IHeartsController> HeartsController{this};
    std::shared_ptr<records::LessonStepRuntime> counted; // null while stopped
    IAsyncResolver::CallId timerCallId = IAsyncResolver::DefaultCallId;
};
}

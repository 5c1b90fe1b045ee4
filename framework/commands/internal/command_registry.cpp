/*
 * Keeps plans in a table by event and turns a processed event into runs. Process walks a copy of
 * the event's plans, ProcessPlan tests their triggers, and Run stores a CommandRun that calls back
 * for its commands and its outcome. The passes count postpones once-only unbinding while events
 * are processed, and isClosed bars new bindings and runs.
 */
#include "framework/commands/internal/command_registry.h"
#include "framework/commands/command_binder.h"
#include "framework/core/errors.h"

void CommandRegistry::Bind(const std::shared_ptr<CommandPlan>& plan) {
    if (isClosed) return;
    plan->isBound = true;
    table[plan->event].push_back(plan);
}

void CommandRegistry::Unbind(const std::shared_ptr<CommandPlan>& plan) {
    // The flag makes a second call harmless: a plan may be scheduled twice, or be unbound directly
    // before its scheduled turn.
    if (std::exchange(plan->isBound, false)) std::erase(table[plan->event], plan);
}

void CommandRegistry::UnbindIfOnce(const std::shared_ptr<CommandPlan>& plan, OnceBehavior outcome) {
    if (!(plan->once & outcome)) return;
    if (passes > 0)
        scheduled.push_back(plan);
    else
        Unbind(plan);
}

void CommandRegistry::UnbindScheduled() {
    for (auto& plan : std::exchange(scheduled, {})) Unbind(plan);
}

CommandRegistry::Plans CommandRegistry::PlansOf(const EventBase& event) const {
    auto* plans = table.Find(event);
    return plans ? *plans : Plans();
}

CommandRegistry::Plans CommandRegistry::AllPlans() const {
    Plans all;
    table.ForEach([&](const Plans& plans) { all.insert(all.end(), plans.begin(), plans.end()); });
    return all;
}

// Over the bindings as they stood: one that is bound meanwhile waits for the next dispatch, one that is unbound is skipped.
void CommandRegistry::Process(const EventBase& event, Values values) {
    auto kept = shared_from_this();
    ++passes;
    try {
        for (auto& plan : PlansOf(event))
            if (plan->isBound) ProcessPlan(plan, values);
    } catch (...) {
        // Without this, a throwing trigger or command would leave passes above 0, and no later
        // pass would unbind what is scheduled.
        EndPass();
        throw;
    }
    EndPass();
}

void CommandRegistry::EndPass() {
    // An event processed inside another takes passes from 2 to 1 and unbinds nothing; the outer
    // one takes it to 0.
    if (--passes == 0) UnbindScheduled();
}

void CommandRegistry::ProcessPlan(const std::shared_ptr<CommandPlan>& plan, Values values) {
    bool isTriggered = !plan->triggerValues || plan->triggerValues(values);
    for (std::size_t i = 0; isTriggered && i < plan->triggers.size(); ++i) isTriggered = plan->triggers[i](values);

    // A plan has one unfinished run at a time. The exception for a second one leaves Process, so
    // plans further down the list are not reached.
    if (!isTriggered)
        UnbindIfOnce(plan, UnbindOnTriggerFail);
    else if (plan->run)
        throw CommandBinderException(CommandBinderExceptionType::BindingAlreadyExecuting, plan->event.Format());
    else
        Run(plan, values);
}

void CommandRegistry::Run(const std::shared_ptr<CommandPlan>& plan, Values values) {
    if (isClosed) return;
    auto run = std::make_shared<CommandRun>(shared_from_this(), plan, values);
    // Stored before it advances, because Advance may already call Forget; the local pointer then
    // keeps the run alive until the call returns.
    runs.push_back(run);
    run->Advance();
}

void CommandRegistry::Announce(const EventBase& outcome, Values values) {
    if (outcome) dispatcher.DispatchValues(outcome, values);
}

void CommandRegistry::Forget(const CommandRun& run) {
    std::erase_if(runs, [&](auto& other) { return other.get() == &run; });
}

std::shared_ptr<CommandBase> CommandRegistry::GetCommand(const CommandStep& step) {
    auto make = [&] { return std::static_pointer_cast<CommandBase>(step.make()); };
    return step.pooledClass ? pool.Take(*step.pooledClass, make) : make();
}

void CommandRegistry::ReturnCommand(const std::shared_ptr<CommandBase>& ended, const CommandProgress& progress) {
    if (!isClosed && progress.isPooled) return pool.Return(ended);
    if (!isClosed && progress.isRetained) endedThisFrame.emplace_back(*ended);
    reportingErrors("leaving command", [&] { IInjectionBinder::Destroy(*ended); });
}

void CommandRegistry::EndFrame() {
    auto kept = shared_from_this();
    for (auto waiting = runs; auto& run : waiting) run->FailAbandoned();
    auto ended = std::exchange(endedThisFrame, {});
}

void CommandRegistry::Close() {
    auto kept = shared_from_this();
    // Set first, so that commands being cut off can neither bind nor start anything, and pooled
    // ones are destroyed instead of returned.
    isClosed = true;
    for (auto& plan : AllPlans()) Unbind(plan);
    UnbindScheduled();
    for (auto& run : std::exchange(runs, {})) run->CutOff();
    auto pooled = std::exchange(pool, {});
    auto ended = std::exchange(endedThisFrame, {});
}

/*
 * Writes the settings of a binding into its plans, one for each event joined, and asks the
 * registry to bind or run them. Copies of a binding share these plans, so a change made through
 * one copy shows in the others. Setters loop over the plans present at that moment: after To a,
 * And, To b, the first event has a and b, the second just b.
 */
#include <algorithm>
#include "framework/commands/command_binder.h"
#include "framework/commands/internal/command_registry.h"

ICommandBinding::ICommandBinding() = default;
ICommandBinding::ICommandBinding(const ICommandBinding&) = default;
ICommandBinding& ICommandBinding::operator=(const ICommandBinding&) = default;
ICommandBinding::~ICommandBinding() = default;

ICommandBinding::ICommandBinding(std::weak_ptr<CommandRegistry> in, const EventBase& event, ValueCopier copyValues) :
    registry(std::move(in)) {
    Join(event, copyValues);
}

void ICommandBinding::Join(const EventBase& event, ValueCopier copyValues) {
    auto plan = std::make_shared<CommandPlan>();
    plan->event = event;
    plan->copyValues = copyValues;
    plans.push_back(plan);
    // A flow joins with an empty event, so its plan is kept here without being registered.
    if (auto in = registry.lock(); in && event) in->Bind(plan);
}

bool ICommandBinding::IsExecuting() const {
    return std::any_of(plans.begin(), plans.end(), [](auto& plan) { return plan->run != nullptr; });
}

void ICommandBinding::AddCommand(const CommandStep& step) {
    for (auto& plan : plans) plan->steps.push_back(step);
}

void ICommandBinding::SetCompleteEvent(const EventBase& event) {
    for (auto& plan : plans) plan->completeEvent = event;
}

void ICommandBinding::SetBreakEvent(const EventBase& event) {
    for (auto& plan : plans) plan->breakEvent = event;
}

void ICommandBinding::SetFailEvent(const EventBase& event) {
    for (auto& plan : plans) plan->failEvent = event;
}

void ICommandBinding::SetSequence(bool isSequence) {
    for (auto& plan : plans) plan->isSequence = isSequence;
}

void ICommandBinding::SetTriggerValues(const Trigger& test) {
    for (auto& plan : plans) plan->triggerValues = test;
}

void ICommandBinding::AddTrigger(const Trigger& test) {
    for (auto& plan : plans) plan->triggers.push_back(test);
}

void ICommandBinding::SetOnce(int behavior) {
    for (auto& plan : plans) plan->once = behavior;
}

void ICommandBinding::SetUnbindOnQuit() {
    for (auto& plan : plans) plan->isUnbindOnQuit = true;
}

bool ICommandBinding::BreakRuns() const {
    for (auto& plan : plans)
        if (plan->run) plan->run->Break();
    // Asked after the requests: it stays true while a run still waits for its current command.
    return IsExecuting();
}

void ICommandBinding::RunAsFlow(Values values) {
    if (IsExecuting()) throw CommandBinderException(CommandBinderExceptionType::FlowAlreadyExecuting);
    // A flow has one plan, made by its constructor. Once the registry has gone, nothing runs.
    if (auto in = registry.lock()) in->Run(plans.front(), values);
}

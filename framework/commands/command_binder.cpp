/*
 * Hands the plans behind a call to a shared CommandRegistry, which carries out binding, unbinding
 * and dispatch. Callers see plans as ICommandBinding objects, which BindingOf wraps around them.
 * The binder owns a strong reference to the registry while bindings hold a weak one, so a binding
 * kept too long does no harm. Breaking goes through the binding to its run, not through the
 * registry.
 */
#include "framework/commands/command_binder.h"
#include "framework/commands/internal/command_registry.h"
#include "framework/core/enum_name.h"

CommandBinderException::CommandBinderException(CommandBinderExceptionType type, std::string_view detail) :
    runtime_error(describeError(type, detail)) {}

ICommandBinder::ICommandBinder(IInjectionBinder& injection, IEventDispatcher& dispatcher) :
    registry(std::make_shared<CommandRegistry>(injection, dispatcher)) {}

ICommandBinder::~ICommandBinder() { UnbindAll(); }

void ICommandBinder::Unbind(const ICommandBinding& binding) {
    for (auto& plan : binding.plans) registry->Unbind(plan);
}

void ICommandBinder::UnbindAll(const EventBase& event) {
    for (auto& plan : registry->PlansOf(event)) registry->Unbind(plan);
}

void ICommandBinder::UnbindOnQuit() {
    for (auto& plan : registry->AllPlans())
        if (plan->isUnbindOnQuit) registry->Unbind(plan);
    registry->UnbindScheduled();
}

void ICommandBinder::UnbindAll() { registry->Close(); }

void ICommandBinder::Break(const ICommandBinding& binding) { binding.BreakRuns(); }

void ICommandBinder::BreakAll(const EventBase& event) {
    for (auto& binding : GetBindings(event)) Break(binding);
}

std::vector<ICommandBinding> ICommandBinder::GetBindings(const EventBase& event) const {
    std::vector<ICommandBinding> bindings;
    for (auto& plan : registry->PlansOf(event)) bindings.push_back(BindingOf(plan));
    return bindings;
}

void ICommandBinder::ForEachBinding(const std::function<void(const ICommandBinding&)>& handler) const {
    for (auto& plan : registry->AllPlans()) handler(BindingOf(plan));
}

// Wraps a single plan, so a composite joined from two events comes back as two bindings. The plan
// is shared, not copied: breaking or unbinding the result acts on the same plan as the original
// binding.
ICommandBinding ICommandBinder::BindingOf(std::shared_ptr<CommandPlan> plan) const {
    ICommandBinding binding;
    binding.registry = registry;
    binding.plans.push_back(std::move(plan));
    return binding;
}

void ICommandBinder::ProcessEvent(const EventBase& event, Values values) {
    if (registry->HasPlans(event)) registry->Process(event, values);
}

void ICommandBinder::EndFrame() { registry->EndFrame(); }

std::vector<std::string> ICommandBinder::Check(const std::vector<TypeKey>& boundLater) const {
    std::vector<std::string> problems;
    // Each made command is a temporary that lives until CheckFields returns, and it is not
    // executed.
    for (auto& plan : registry->AllPlans())
        for (auto& step : plan->steps) registry->injection.CheckFields(*step.make(), boundLater, problems);
    return problems;
}

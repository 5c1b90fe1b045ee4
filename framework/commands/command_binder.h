#pragma once
#include "framework/commands/command_binding.h"
#include "framework/core/event_dispatcher.h"

enum class CommandBinderExceptionType { BindingAlreadyExecuting = 1, FlowAlreadyExecuting = 2 };
struct CommandBinderException : std::runtime_error {
    explicit CommandBinderException(CommandBinderExceptionType type, std::string_view detail = {});
};

// Turns events into runs of commands.
class ICommandBinder {
public:
    ICommandBinder(IInjectionBinder& injection, IEventDispatcher& dispatcher);
    ICommandBinder(const ICommandBinder&) = delete;
    ~ICommandBinder();

    template <class... Ts> CommandBinding<Ts...> Bind(const Event<Ts...>& e) {
        CommandBinding<Ts...> binding(*this, e);
        Add(binding.plans.front());
        return binding;
    }
    template <class... Ts> FlowBinding<Ts...> Flow() { return FlowBinding<Ts...>(*this); }
    // Runs in progress go on.
    template <class... Ts> void Unbind(const CommandBinding<Ts...>& binding) {
        for (auto& p : binding.plans) Unbind(*p);
    }
    void UnbindAll(EventBase e);
    // Also ends all runs, silently.
    void UnbindAll();
    void UnbindOnQuit();
    // No command is interrupted: the run ends after the ones that run.
    template <class Binding> void Break(const Binding& binding) {
        for (auto& p : binding.plans) Break(*p);
    }
    void BreakAll(EventBase e);

    // Starts what is bound to the event; called by the context's dispatcher.
    void ProcessEvent(EventBase e, Values v);
    // Frees the commands that ended since; called when nothing of them can be on the stack.
    void EndFrame();
    // Builds every command once, and says what is missing.
    std::vector<std::string> Check();

private:
    template <class...> friend class CommandBinding;
    template <class...> friend class FlowBinding;
    friend class CommandRun;
    void Add(std::shared_ptr<CommandPlan> plan);
    void Run(const std::shared_ptr<CommandPlan>& plan, Values v);
    void RunFlow(const std::shared_ptr<CommandPlan>& plan, Values v);
    void Unbind(CommandPlan& plan);
    void UnbindOnce(CommandPlan& plan, OnceBehavior outcome);
    bool Break(CommandPlan& plan);
    struct Inside;
    std::unique_ptr<Inside> in;
};

template <class... Ts> CommandBinding<Ts...>& CommandBinding<Ts...>::Bind(const Event<Ts...>& e) {
    this->binder->Add(this->Join(e));
    return *this;
}
template <class... Ts> FlowBinding<Ts...>& FlowBinding<Ts...>::Execute(Arg<Ts>... ts) {
    const void* v[] = {&ts..., nullptr};
    this->binder->RunFlow(this->plans.front(), v);
    return *this;
}
template <class... Ts> bool FlowBinding<Ts...>::Break() { return this->binder->Break(*this->plans.front()); }

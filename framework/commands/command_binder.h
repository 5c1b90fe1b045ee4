#pragma once
#include "framework/commands/command_binding.h"
#include "framework/core/event_dispatcher.h"

// What does not fit (10 to 20) is found by the compiler.
enum class CommandBinderExceptionType {
    BindingAlreadyExecuting = 1,
    FlowAlreadyExecuting = 2,
    IncompatibleEventType = 10,
    IncompatibleCommand = 11,
    UnknownBindingType = 20
};

struct CommandBinderException : std::runtime_error {
    explicit CommandBinderException(CommandBinderExceptionType type, std::string_view detail = {});
};

// Turns events into runs of commands. A binding runs once at a time: its event, while it runs, is an error.
class ICommandBinder {
public:
    ICommandBinder(IInjectionBinder& injection, IEventDispatcher& dispatcher);
    ICommandBinder(const ICommandBinder&) = delete;
    ~ICommandBinder();

    template <class... Ts> CommandBinding<Ts...> Bind(const Event<Ts...>& event) { return CommandBinding<Ts...>(registry, event); }
    template <class... Ts> FlowBinding<Ts...> Flow() { return FlowBinding<Ts...>(registry); }

    // Runs in progress go on.
    void Unbind(const ICommandBinding& binding);
    void UnbindAll(const EventBase& event);
    void UnbindOnQuit();
    // The binder's end: all bindings go, all runs end silently, and none starts any more.
    void UnbindAll();

    // No command is interrupted: the run starts no further one, and ends with its break event.
    void Break(const ICommandBinding& binding);
    void BreakAll(const EventBase& event);

    // In the order bound.
    std::vector<ICommandBinding> GetBindings(const EventBase& event) const;
    void ForEachBinding(const std::function<void(const ICommandBinding&)>& handler) const;

    // Starts what is bound to the event; called by the context's dispatcher.
    void ProcessEvent(const EventBase& event, Values values);
    // Fails the commands that nobody can end any more, and frees those that have ended. Called once a frame, when
    // nothing of them can be on the stack.
    void EndFrame();

    // Builds every bound command, without constructing it, and says which fields could not be filled.
    std::vector<std::string> Check(const std::vector<TypeKey>& boundLater = {}) const;

private:
    ICommandBinding BindingOf(std::shared_ptr<CommandPlan> plan) const;

    std::shared_ptr<CommandRegistry> registry;
};

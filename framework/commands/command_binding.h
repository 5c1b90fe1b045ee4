#pragma once
#include "framework/commands/command_parameters.h"
#include "framework/core/event.h"

class CommandRegistry;
struct CommandPlan;

// After which outcomes a binding goes; they combine with |.
enum OnceBehavior { UnbindOnComplete = 1, UnbindOnBreak = 2, UnbindOnFail = 4, UnbindOnTriggerFail = 8, Default = 15, Anyway = 15 };

// Any binding, composite or flow, whatever its values: what to keep in order to unbind it, break it or ask it later.
// Copies are the same binding, and it may outlive its binder.
class ICommandBinding {
public:
    ICommandBinding();
    ICommandBinding(const ICommandBinding&);
    ICommandBinding& operator=(const ICommandBinding&);
    ~ICommandBinding();

    bool IsExecuting() const;

protected:
    friend class ICommandBinder;
    // Copies an event's values for a run that outlives the dispatch, and notes where the copies are.
    using ValueCopier = std::shared_ptr<void> (*)(Values from, const void** to);
    using Trigger = std::function<bool(Values)>;

    ICommandBinding(std::weak_ptr<CommandRegistry> registry, const EventBase& event, ValueCopier copyValues);

    // Each of these reaches all events joined so far.
    void AddCommand(const CommandStep& step);
    void SetCompleteEvent(const EventBase& event);
    void SetBreakEvent(const EventBase& event);
    void SetFailEvent(const EventBase& event);
    void SetSequence(bool isSequence);
    void SetTriggerValues(const Trigger& test);
    void AddTrigger(const Trigger& test);
    void SetOnce(int behavior);
    void SetUnbindOnQuit();
    bool BreakRuns() const;

    void Join(const EventBase& event, ValueCopier copyValues);
    void RunAsFlow(Values values);

private:
    std::weak_ptr<CommandRegistry> registry;
    std::vector<std::shared_ptr<CommandPlan>> plans; // one for each event joined
};

// The calls that fill a list of commands. Each returns the binding, and a later setting replaces an earlier one.
template <class Self, class... Ts> class CommandList : public ICommandBinding {
public:
    // Appends a command. It takes the event's leading values, then the values given here; a function given instead of a
    // value is called each time the command starts.
    template <class C, class... Vs> Self& To(Vs... given) {
        using Choice = command_parameters::Choice<typename C::Parameters, std::tuple<Ts...>, sizeof...(Vs)>;
        auto step = Choice::Step(&makeObject<C>, std::index_sequence_for<Vs...>(), std::move(given)...);
        if constexpr (std::is_base_of_v<Poolable, C>) step.pooledClass = &typeid(C);
        AddCommand(step);
        return This();
    }

    // The same, saying how many parameters the command has.
    template <class C> Self& To0() { return ToCounted<C, 0>(); }
    template <class C, class... Vs> Self& To1(Vs... given) { return ToCounted<C, 1>(std::move(given)...); }
    template <class C, class... Vs> Self& To2(Vs... given) { return ToCounted<C, 2>(std::move(given)...); }
    template <class C, class... Vs> Self& To3(Vs... given) { return ToCounted<C, 3>(std::move(given)...); }

    // What follows a run. It takes as many of the run's first values as it has room for.
    template <class... Us> Self& OnComplete(const Event<Us...>& event) {
        static_assert(command_parameters::leads<std::tuple<Ts...>, Us...>, "this event wants values that the bound one does not carry");
        SetCompleteEvent(event);
        return This();
    }

    template <class... Us> Self& OnBreak(const Event<Us...>& event) {
        static_assert(command_parameters::leads<std::tuple<Ts...>, Us...>, "this event wants values that the bound one does not carry");
        SetBreakEvent(event);
        return This();
    }

    // It takes the run's first failure, or nothing. Without it, that failure is raised again where the run ends.
    template <class... Us> Self& OnFail(const Event<Us...>& event) {
        static_assert(command_parameters::leads<std::tuple<std::exception_ptr>, Us...>,
                      "a fail event takes a std::exception_ptr or nothing");
        SetFailEvent(event);
        return This();
    }

    // Each command waits for the one before it, and a failure ends the run.
    Self& InSequence() {
        SetSequence(true);
        return This();
    }

    // All start at once, also after a failure. This is how a new binding runs.
    Self& InParallel() {
        SetSequence(false);
        return This();
    }

protected:
    CommandList() = default;
    CommandList(std::weak_ptr<CommandRegistry> in, const EventBase& event) : ICommandBinding(std::move(in), event, &CopyValues) {}

    static std::shared_ptr<void> CopyValues([[maybe_unused]] Values from, [[maybe_unused]] const void** to) {
        if constexpr (sizeof...(Ts) == 0)
            return nullptr;
        else
            return CopyEach(from, to, std::index_sequence_for<Ts...>());
    }

private:
    Self& This() { return static_cast<Self&>(*this); }

    template <class C, std::size_t Count, class... Vs> Self& ToCounted(Vs... given) {
        static_assert(std::tuple_size_v<typename C::Parameters> == Count, "the command has another number of parameters");
        return To<C>(std::move(given)...);
    }

    template <std::size_t... I> static std::shared_ptr<void> CopyEach(Values from, const void** to, std::index_sequence<I...>) {
        auto copies = std::make_shared<std::tuple<Ts...>>(*static_cast<const Ts*>(from[I])...);
        for (const void* copy : {static_cast<const void*>(&std::get<I>(*copies))...}) *to++ = copy;
        return copies;
    }
};

// One event and its commands; or a composite: several events that get the same ones. Each call reaches all events joined
// so far, and none joined later.
template <class... Ts> class CommandBinding final : public CommandList<CommandBinding<Ts...>, Ts...> {
public:
    CommandBinding() = default; // of no event

    // Joins one more event.
    CommandBinding& Bind(const Event<Ts...>& event) {
        this->Join(event, &CommandBinding::CopyValues);
        return *this;
    }

    CommandBinding& And(const Event<Ts...>& event) { return Bind(event); }

    // Only dispatches with exactly these values start a run.
    CommandBinding& TriggerCondition(const std::type_identity_t<Ts>&... expected) requires(sizeof...(Ts) > 0) {
        this->SetTriggerValues(AsTrigger([expected...](const Ts&... ts) { return ((ts == expected) && ...); }));
        return *this;
    }

    // Only dispatches that pass every test given start a run.
    template <std::predicate<Arg<Ts>...> F> CommandBinding& TriggerCondition(F test) {
        this->AddTrigger(AsTrigger(std::move(test)));
        return *this;
    }

    // A test that forgets to take the event's value would otherwise count as the value true.
    template <std::predicate<> F>
    requires(sizeof...(Ts) > 0 && !std::predicate<F, Arg<Ts>...>) CommandBinding& TriggerCondition(F test) = delete;

    // Without an argument it also goes after a failure: a phase that may be tried again takes UnbindOnComplete.
    CommandBinding& Once(int behavior = OnceBehavior::Default) {
        this->SetOnce(behavior);
        return *this;
    }

    CommandBinding& UnbindOnQuit() {
        this->SetUnbindOnQuit();
        return *this;
    }

private:
    friend class ICommandBinder;
    CommandBinding(std::weak_ptr<CommandRegistry> in, const Event<Ts...>& event) :
        CommandList<CommandBinding, Ts...>(std::move(in), event) {}

    template <class F> static ICommandBinding::Trigger AsTrigger(F test) {
        return [test = std::move(test)](Values values) -> bool { return TypedValues<Ts...>::Call(test, values); };
    }
};

// Commands without an event, run on demand, one run at a time. May be dropped while it runs.
template <class... Ts> class FlowBinding final : public CommandList<FlowBinding<Ts...>, Ts...> {
public:
    FlowBinding& Execute(Arg<Ts>... ts) {
        const void* values[] = {&ts..., nullptr};
        this->RunAsFlow(values);
        return *this;
    }

    // Whether a run was under way; it ends after its current command.
    bool Break() { return this->BreakRuns(); }

private:
    friend class ICommandBinder;
    explicit FlowBinding(std::weak_ptr<CommandRegistry> in) : CommandList<FlowBinding, Ts...>(std::move(in), {}) {}
};

#pragma once
#include "framework/commands/command_plan.h"

class ICommandBinder;

// The calls that fill a list of commands. Each returns the binding, and a later setting replaces an earlier one.
template <class Self, class... Ts> class CommandList {
    using Values_ = std::tuple<Ts...>;
    template <class... Us> static consteval bool Leads() {
        if constexpr (sizeof...(Us) > sizeof...(Ts))
            return false;
        else
            return []<std::size_t... I>(std::index_sequence<I...>) {
                return (std::same_as<std::tuple_element_t<I, std::tuple<Us...>>, std::tuple_element_t<I, Values_>> && ...);
            }
        (std::index_sequence_for<Us...>{});
    }

public:
    // Appends a command. It takes the event's leading values, then the values given here; a function given for the
    // only parameter of a command is called each time the command starts.
    template <class C, class... F> Self& To(F... fixed) {
        using P = typename C::Parameters;
        constexpr int leading = command_parameters::Choice<P, Values_, std::tuple<F...>>::Leading();
        static_assert(leading >= 0, "neither the event nor the given values fit this command's parameters");
        if constexpr (leading >= 0) {
            auto execute = command_parameters::executor<leading, Values_>(static_cast<P*>(nullptr), std::make_tuple(std::move(fixed)...));
            for (auto& p : plans)
                p->steps.push_back(
                    std::make_unique<CommandStep>(CommandStep{[]() -> std::shared_ptr<CommandBase> { return Make<C>(); }, execute}));
        }
        return This();
    }
    template <class C> Self& To0() { return Counted<C, 0>(); }
    template <class C, class... F> Self& To1(F... f) { return Counted<C, 1>(std::move(f)...); }
    template <class C, class... F> Self& To2(F... f) { return Counted<C, 2>(std::move(f)...); }
    template <class C, class... F> Self& To3(F... f) { return Counted<C, 3>(std::move(f)...); }

    // What follows a run. These take the event's values, or as many of its first ones as the next event has.
    template <class... Us> Self& OnComplete(const Event<Us...>& e) {
        static_assert(Leads<Us...>(), "this event wants values that the bound one does not carry");
        return Set([&](CommandPlan& p) { p.complete = e; });
    }
    template <class... Us> Self& OnBreak(const Event<Us...>& e) {
        static_assert(Leads<Us...>(), "this event wants values that the bound one does not carry");
        return Set([&](CommandPlan& p) { p.broken = e; });
    }
    // Without it, the first failure is raised again where the run ends.
    Self& OnFail(const Event<std::exception_ptr>& e) {
        return Set([&](CommandPlan& p) { p.fail = e, p.failTakesError = true; });
    }
    Self& OnFail(const Event<>& e) {
        return Set([&](CommandPlan& p) { p.fail = e, p.failTakesError = false; });
    }
    // Each command waits for the one before it, and a failure ends the run.
    Self& InSequence() {
        return Set([](CommandPlan& p) { p.sequence = true; });
    }
    // All start at once, also after a failure. This is how a new binding runs.
    Self& InParallel() {
        return Set([](CommandPlan& p) { p.sequence = false; });
    }
    bool IsExecuting() const {
        for (auto& p : plans)
            if (p->run) return true;
        return false;
    }

protected:
    friend class ICommandBinder;
    CommandList(ICommandBinder& b, EventBase e) : binder(&b) { Join(e); }
    const std::shared_ptr<CommandPlan>& Join(EventBase e) {
        auto& plan = plans.emplace_back(std::make_shared<CommandPlan>());
        plan->event = e;
        if constexpr (sizeof...(Ts) > 0)
            plan->copy = [](Values v, const void** to) -> std::shared_ptr<void> {
                return [&]<std::size_t... I>(std::index_sequence<I...>)->std::shared_ptr<void> {
                    auto held = std::make_shared<Values_>(*static_cast<const Ts*>(v[I])...);
                    ((to[I] = &std::get<I>(*held)), ...);
                    return held;
                }
                (std::index_sequence_for<Ts...>{});
            };
        return plan;
    }
    template <class F> Self& Set(F f) {
        for (auto& p : plans) f(*p);
        return This();
    }
    template <class F> static std::function<bool(Values)> Test(F f) {
        return [f = std::move(f)](Values v) {
            return [&]<std::size_t... I>(std::index_sequence<I...>) {
                (void)v;
                return f(*static_cast<const Ts*>(v[I])...);
            }
            (std::index_sequence_for<Ts...>{});
        };
    }
    ICommandBinder* binder;
    std::vector<std::shared_ptr<CommandPlan>> plans;

private:
    Self& This() { return static_cast<Self&>(*this); }
    template <class C, std::size_t N, class... F> Self& Counted(F... f) {
        static_assert(std::tuple_size_v<typename C::Parameters> == N, "the command has another number of parameters");
        return To<C>(std::move(f)...);
    }
};

// One event and its commands, or several events that get the same ones: each call reaches all events joined so far.
template <class... Ts> class CommandBinding final : public CommandList<CommandBinding<Ts...>, Ts...> {
    using Base = CommandList<CommandBinding, Ts...>;

public:
    // Joins one more event.
    CommandBinding& Bind(const Event<Ts...>& e);
    CommandBinding& And(const Event<Ts...>& e) { return Bind(e); }
    // Which dispatches start a run: those with exactly these values, and those that pass every test given.
    CommandBinding& TriggerCondition(const std::type_identity_t<Ts>&... values) requires(sizeof...(Ts) > 0) {
        return this->Set([test = Base::Test([... values = values](Arg<Ts>... ts) { return ((ts == values) && ...); })](CommandPlan& p) {
            p.triggerValues = test;
        });
    }
    template <std::predicate<Arg<Ts>...> F> CommandBinding& TriggerCondition(F f) {
        return this->Set([test = Base::Test(std::move(f))](CommandPlan& p) { p.triggers.push_back(test); });
    }
    // After which outcomes the binding goes. A phase that may be tried again takes UnbindOnComplete.
    CommandBinding& Once(int behavior = Anyway) {
        return this->Set([=](CommandPlan& p) { p.once = behavior; });
    }
    CommandBinding& UnbindOnQuit() {
        return this->Set([](CommandPlan& p) { p.unbindOnQuit = true; });
    }

private:
    friend class ICommandBinder;
    CommandBinding(ICommandBinder& b, const Event<Ts...>& e) : Base(b, e) {}
};

// Commands without an event, run on demand. May be dropped while it runs.
template <class... Ts> class FlowBinding final : public CommandList<FlowBinding<Ts...>, Ts...> {
    using Base = CommandList<FlowBinding, Ts...>;

public:
    FlowBinding& Execute(Arg<Ts>... ts);
    // Whether a run was under way; it ends after its current command.
    bool Break();

private:
    friend class ICommandBinder;
    explicit FlowBinding(ICommandBinder& b) : Base(b, {}) {}
};

#pragma once
#include <functional>
#include <vector>
#include "framework/commands/command.h"

// A value that was given where a command was bound: as it is, or as a function that is asked when the command starts.
struct GivenValue {
    std::shared_ptr<const void> fixed;
    std::function<std::shared_ptr<const void>()> getter;
};

// A command in a list. Its values are the first `fromEvent` of the event's, then the given ones.
struct CommandStep {
    ObjectMaker make;
    void (*execute)(CommandBase& command, Values values);
    std::size_t fromEvent;
    std::vector<GivenValue> given;
    const std::type_info* pooledClass = nullptr;
};

// Where a command's values come from depends on declared types alone, so the compiler decides it.
namespace command_parameters {
struct Nothing;

// A type of the list; Nothing beyond its end.
template <std::size_t I, class... Ts>
using At = std::tuple_element_t<I, std::tuple<Ts..., Nothing, Nothing, Nothing, Nothing, Nothing, Nothing>>;

template <class T>
concept PointerLike = std::is_pointer_v<T> || requires {
    typename T::element_type;
};

// The same type, or a derived class for its base. Numbers and texts are never converted.
template <class Value, class Parameter>
concept Fits = std::same_as<Parameter, Nothing> || std::same_as<Value, Parameter> ||
               (!std::same_as<Value, Nothing> && std::derived_from<Value, Parameter>) ||
               (PointerLike<Value> && PointerLike<Parameter> && std::is_convertible_v<Value, Parameter>);

template <class Parameter, class V> GivenValue give(V value) {
    if constexpr (std::is_invocable_r_v<Parameter, const V&>) {
        return {nullptr, [value]() -> std::shared_ptr<const void> { return std::make_shared<Parameter>(value()); }};
    } else {
        static_assert(std::is_convertible_v<V, Parameter>, "a given value does not fit its parameter");
        return {std::make_shared<Parameter>(std::move(value)), nullptr};
    }
}

template <class Parameters, class Carried, std::size_t Given> class Choice;

// For a command that takes Ps, on an event that carries Es. The values given stand for the last of the Ps.
template <class... Ps, class... Es, std::size_t Given> class Choice<std::tuple<Ps...>, std::tuple<Es...>, Given> {
    static constexpr std::size_t wanted = sizeof...(Ps);
    static_assert(Given <= wanted, "more values are given than the command takes");

    template <std::size_t I> using E = At<I, Es...>;
    template <std::size_t I> using G = At<wanted - Given + I, Ps...>;
    template <class A, class B, class C> static constexpr bool fit = Fits<A, At<0, Ps...>>&& Fits<B, At<1, Ps...>>&& Fits<C, At<2, Ps...>>;

    // The event's first value wins over a given one wherever the types allow it.
    static consteval int CountFromEvent() {
        if (Given == 0) return fit<E<0>, E<1>, E<2>> ? int(wanted) : -1;
        if (fit<E<0>, G<0>, G<1>>) return 1;
        if (wanted == 3 && fit<E<0>, E<1>, G<0>>) return 2;
        return fit<G<0>, G<1>, G<2>> ? 0 : -1;
    }

    static_assert(CountFromEvent() >= 0, "neither the event nor the given values fit this command's parameters");
    static constexpr std::size_t fromEvent = CountFromEvent() < 0 ? 0 : CountFromEvent();

    template <std::size_t I> using Source = std::conditional_t<(I < fromEvent), E<I>, G<(I < fromEvent ? 0 : I - fromEvent)>>;

    template <std::size_t... I> static void Spread(Command<Ps...>& command, [[maybe_unused]] Values values, std::index_sequence<I...>) {
        command.Execute(*static_cast<const Source<I>*>(values[I])...);
    }

    static void Execute(CommandBase& command, Values values) {
        Spread(static_cast<Command<Ps...>&>(command), values, std::index_sequence_for<Ps...>());
    }

public:
    template <std::size_t... I, class... Vs> static CommandStep Step(ObjectMaker make, std::index_sequence<I...>, Vs... values) {
        CommandStep step{make, &Execute, fromEvent, {give<G<I>>(std::move(values))...}};
        step.given.resize(wanted - fromEvent);
        return step;
    }
};

// Whether an event that carries Us can be dispatched with the first of these values.
template <class Carried, class... Us> inline constexpr bool leads = false;
template <class... Ts> inline constexpr bool leads<std::tuple<Ts...>> = true;
template <class T, class... Ts, class... Us> inline constexpr bool leads<std::tuple<T, Ts...>, T, Us...> = leads<std::tuple<Ts...>, Us...>;
}

#pragma once
#include <functional>
#include <vector>
#include "framework/commands/command.h"
#include "framework/core/event.h"

class CommandRun;

enum OnceBehavior { UnbindOnComplete = 1, UnbindOnBreak = 2, UnbindOnFail = 4, UnbindOnTriggerFail = 8, Anyway = 15 };

struct CommandStep {
    std::shared_ptr<CommandBase> (*make)();
    std::function<void(CommandBase&, Values)> execute;
};

// What a binding or a flow was told, shared with its runs: unbinding takes nothing away from one in progress.
struct CommandPlan {
    EventBase event, complete, broken, fail;
    bool failTakesError = false, sequence = false, unbindOnQuit = false, bound = false;
    int once = 0;
    std::vector<std::unique_ptr<const CommandStep>> steps;
    std::function<bool(Values)> triggerValues;
    std::vector<std::function<bool(Values)>> triggers;
    std::shared_ptr<void> (*copy)(Values from, const void** to) = nullptr; // for a run that outlives its dispatch
    CommandRun* run = nullptr;                                             // while it runs
};

// Which of a command's parameters come from the event (the leading ones) and which are values fixed at binding.
// This depends on declared types alone, so the compiler decides it.
namespace command_parameters {
template <class From, class To>
concept Fits = std::same_as<From, To> ||(std::is_convertible_v<From, To> && !std::is_arithmetic_v<From> && !std::is_enum_v<From> &&
                                         (std::is_pointer_v<From> || requires { typename From::element_type; }));
template <class V, class P>
concept Gives = std::is_convertible_v<V, P> || std::is_invocable_r_v<P, V>;
template <class V, class P>
concept GivesExactly = Gives<V, P> &&(std::same_as<V, P> || !(std::is_arithmetic_v<V> || std::is_enum_v<V>));

template <class C, class E, class F> struct Choice;
template <class... P, class... E, class... F> struct Choice<std::tuple<P...>, std::tuple<E...>, std::tuple<F...>> {
    static constexpr std::size_t wants = sizeof...(P), given = sizeof...(F);
    template <std::size_t Leading> static consteval bool Works() {
        if constexpr (Leading > sizeof...(E) || Leading > wants || wants - Leading > given)
            return false;
        else
            return []<std::size_t... L, std::size_t... T>(std::index_sequence<L...>, std::index_sequence<T...>) {
                using Carried = std::tuple<E...>;
                using Fixed = std::tuple<F...>;
                using Wanted = std::tuple<P...>;
                constexpr bool left = wants - Leading < given; // more values than needed: only a sure match counts
                return (Fits<std::tuple_element_t<L, Carried>, std::tuple_element_t<L, Wanted>> && ...) &&
                       ((left ? GivesExactly<std::tuple_element_t<T, Fixed>, std::tuple_element_t<Leading + T, Wanted>>
                              : Gives<std::tuple_element_t<T, Fixed>, std::tuple_element_t<Leading + T, Wanted>>)&&...);
            }
        (std::make_index_sequence<Leading>{}, std::make_index_sequence<wants - Leading>{});
    }
    static consteval int Leading() {
        if (wants == 0) return 0;
        if (wants == 1) return Works<1>() ? 1 : Works<0>() ? 0 : -1;
        if (given == 0) return Works<wants>() ? int(wants) : -1;
        if (Works<1>()) return 1;
        if (wants == 3 && Works<2>()) return 2;
        return Works<0>() ? 0 : -1;
    }
};

template <class P, class V> P take(const V& v) {
    if constexpr (std::is_convertible_v<V, P>)
        return v;
    else
        return v(); // a getter: read when its command starts
}
// Made once for each signature, not for each command.
template <std::size_t Leading, class Carried, class... P, class F>
std::function<void(CommandBase&, Values)> executor(std::tuple<P...>*, F fixed) {
    return [fixed = std::move(fixed)](CommandBase& c, Values v) {
        [&]<std::size_t... I, std::size_t... T>(std::index_sequence<I...>, std::index_sequence<T...>) {
            (void)v;
            static_cast<Command<P...>&>(c).Execute(*static_cast<const std::tuple_element_t<I, Carried>*>(v[I])...,
                                                   take<std::tuple_element_t<Leading + T, std::tuple<P...>>>(std::get<T>(fixed))...);
        }
        (std::make_index_sequence<Leading>{}, std::make_index_sequence<sizeof...(P) - Leading>{});
    };
}
}

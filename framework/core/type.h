#pragma once
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <utility>

// A type's full name, as the compiler spells it.
template <class T> consteval std::string_view typeName() {
    std::string_view s = __PRETTY_FUNCTION__; // "... [T = X]"
    s.remove_suffix(1);
    return s.substr(s.find("T = ") + 4);
}

// The same without its namespaces.
constexpr std::string_view shortName(std::string_view full) {
    auto colon = full.substr(0, full.find('<')).rfind(':');
    return colon == full.npos ? full : full.substr(colon + 1);
}

// The name of an object's own class, for messages.
std::string className(const std::type_info& type);

// One for each type; its address is the type's identity. The type may be incomplete.
struct TypeInfo {
    std::string_view name;
};
template <class T> inline constexpr TypeInfo typeInfo{typeName<T>()};
using TypeKey = const TypeInfo*;

// A type as an argument: `type<HeartsEvent>`.
template <class T> struct TypeTag {};
template <class T> inline constexpr TypeTag<T> type{};

// How an event's value is handed over: numbers, enumerations and pointers by value, all else by constant reference.
template <class T> using Arg = std::conditional_t<std::is_scalar_v<T>, T, const T&>;

// An event's values on their way through code that does not know their types: the address of each.
using Values = const void* const*;

// Gives such values their types back: `TypedValues<int, bool>::Call(f, values)` calls f(int, bool).
template <class... Ts> class TypedValues {
public:
    template <class F> static decltype(auto) Call(const F& f, Values values) { return Call(f, values, std::index_sequence_for<Ts...>()); }

private:
    template <class F, std::size_t... I> static decltype(auto) Call(const F& f, [[maybe_unused]] Values values, std::index_sequence<I...>) {
        return f(*static_cast<const Ts*>(values[I])...);
    }
};

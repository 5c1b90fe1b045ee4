#pragma once
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>

// A type's full name, as the compiler spells it.
template <class T> consteval std::string_view typeName() {
    std::string_view s = __PRETTY_FUNCTION__; // "... [with T = X; std::string_view = ...]"
    s.remove_prefix(s.find("T = ") + 4);
    return s.substr(0, s.find_first_of(";]"));
}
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

template <class T> struct TypeTag {};
template <class T> inline constexpr TypeTag<T> type{};

// How an event's value is handed over: numbers, enumerations and pointers by value, all else by constant reference.
template <class T> using Arg = std::conditional_t<std::is_scalar_v<T>, T, const T&>;
// An event's values on their way through code that does not know their types.
using Values = const void* const*;

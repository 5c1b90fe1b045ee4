#pragma once
#include <array>
#include <string>
#include <string_view>
#include <utility>

namespace enum_name {
template <class E, E V> consteval std::string_view member() {
    std::string_view s = __PRETTY_FUNCTION__; // "... [E = X, V = X::Member]", or "(X)7" for no member
    s.remove_suffix(1);
    s.remove_prefix(s.find(" V = ") + 5);
    s.remove_prefix(s.rfind(':') + 1);
    return s.find(')') == s.npos ? s : std::string_view();
}

template <class E, int... I> constexpr auto table(std::integer_sequence<int, I...>) { return std::array{member<E, E(I)>()...}; }
}

// The name of an enumeration's member below Size, from the compiler; else its number. Costs a while to compile for each
// enumeration: call it in .cpp files.
template <class E, int Size = 128> std::string enumName(E value) {
    static constexpr auto names = enum_name::table<E>(std::make_integer_sequence<int, Size>());
    auto i = static_cast<std::size_t>(value);
    return i < names.size() && !names[i].empty() ? std::string(names[i]) : std::to_string(static_cast<long long>(value));
}

// What an exception of the house says: the type's name and up to two details in brackets.
template <class E> std::string describeError(E type, std::string_view detail = {}, std::string_view more = {}) {
    std::string text = enumName(type);
    for (auto part : {detail, more})
        if (!part.empty()) text.append(" [").append(part).append("]");
    return text;
}

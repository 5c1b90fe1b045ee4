#pragma once
#include <QString>
#include <span>
#include "framework/core/enum_name.h"

// The names under which enumerations travel. They come from the compiler, so use these in .cpp files.
namespace records {
struct EnumName {
    int value;
    std::string_view name; // empty where the number names nothing
};
using EnumNames = std::span<const EnumName>;

template <auto... Values> inline constexpr EnumName namesOfValues[] = {{int(Values), enum_name::member<decltype(Values), Values>()}...};

// Knows the values 0 to 63. An enumeration with others has an overload beside it that returns `namesOfValues<…>`.
template <class E> EnumNames namesOf(E) {
    return []<int... I>(std::integer_sequence<int, I...>) { return EnumNames(namesOfValues<E(I)...>); }
    (std::make_integer_sequence<int, 64>());
}

QString nameOf(int value, EnumNames names);
int valueNamed(const QString& name, EnumNames names, const char* key);

// The value's name, or its number where it has none.
template <class E> QString nameOf(E value) { return nameOf(int(value), namesOf(value)); }

// Letter case is ignored. Any other text is a RecordException at `key`.
template <class E> E valueNamed(const QString& name, const char* key = "") { return E(valueNamed(name, namesOf(E()), key)); }

// For enumerations whose values are bits.
template <class E> constexpr bool hasFlag(E flags, E flag) { return (int(flags) & int(flag)) != 0; }
}

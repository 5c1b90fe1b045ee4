/*
 * Turns a runtime type into readable text, falling back to its raw name.
 */
#include "framework/core/type.h"
#include <cxxabi.h>
#include <cstdlib>

std::string className(const std::type_info& type) {
    char* text = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
    std::string name = text ? text : type.name();
    std::free(text);
    return name;
}

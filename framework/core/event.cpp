#include "framework/core/event.h"
#include <unordered_map>

// A printed number is given at first use.
static std::size_t eventNumber(const void* id) {
    static std::unordered_map<const void*, std::size_t> numbers;
    return numbers.try_emplace(id, numbers.size() + 1).first->second;
}
std::string EventBase::ToString() const {
    return std::string(owner).append(".").append(name).append(" [").append(std::to_string(eventNumber(self))).append("]");
}
std::string EventBase::Format() const { return std::to_string(eventNumber(self)).append(" ").append(owner).append(".").append(name); }

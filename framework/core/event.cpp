/*
 * Prints event keys in two layouts that share one numbering.
 */
#include "framework/core/event.h"
#include <unordered_map>

// A key gets its number when it is first printed.
static std::string eventNumber(const EventBase& event) {
    static std::unordered_map<const void*, std::size_t> numbers;
    if (!event) return "0";
    // The size is read before the insertion, so the first key gets 1; a key seen again keeps its
    // number.
    return std::to_string(numbers.try_emplace(event.Id(), numbers.size() + 1).first->second);
}

std::string EventBase::ToString() const {
    std::string text(owner.empty() ? "Event" : owner);
    if (!name.empty()) text.append(".").append(name);
    return text.append(" [").append(eventNumber(*this)).append("]");
}

std::string EventBase::Format() const {
    std::string text = eventNumber(*this).append(" ");
    if (!owner.empty()) text.append(owner).append(".");
    return text.append(name);
}

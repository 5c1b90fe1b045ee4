#pragma once
#include "framework/core/event.h"

namespace learning {

struct LociEvent {
    inline static constexpr Event<> Changed{type<LociEvent>, "Changed"}; // after every add and deduct, also of nothing
};

// The balance of the app's coin, never below zero. Everything here throws while no account is loaded.
class ILociController {
public:
    virtual ~ILociController() = default;
    virtual int Loci() const = 0;
    virtual int LociSpent() const = 0;
    bool HasEnoughLoci(int amount) const { return Loci() >= amount; }
    virtual void AddLoci(int amount) = 0;
    virtual void DeductLoci(int amount) = 0; // throws unless there are enough
    virtual void ResetLociSpent() = 0;
};
}

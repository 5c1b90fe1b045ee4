#pragma once
#include "engine/scene/routine.h"

// Timed routines for objects that are not views. Each ends with its owner, and with the context.
class ICoroutineProvider {
public:
    virtual ~ICoroutineProvider() = default;
    // StartCoroutine(this, [this] { return Poll(); })
    template <class F> Routines::Id StartCoroutine(Object* owner, F routine) {
        return Keep(Routines::Now().Start(*owner, std::move(routine)));
    }
    virtual void StopCoroutine(Routines::Id& routine) = 0; // and clears the id

private:
    virtual Routines::Id Keep(Routines::Id routine) = 0;
};

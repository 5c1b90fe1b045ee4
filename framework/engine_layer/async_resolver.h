#pragma once
#include <functional>
#include "framework/core/callback.h"

// Work for later. Each callback has an owner and dies with it.
class IAsyncResolver {
public:
    using CallId = int;
    static constexpr CallId DefaultCallId = 0; // never names a call
    virtual ~IAsyncResolver() = default;
    // In the next frame. `unique`: not again while an equal one waits.
    virtual void Resolve(const Callback<>& action, bool unique = false) = 0;
    virtual CallId DelayedCall(const Callback<>& callback, double seconds) = 0;
    virtual CallId IntervalCall(const Callback<>& callback, double seconds) = 0;
    // True when it was still to come; then the id is DefaultCallId again.
    virtual bool CancelCall(CallId& id) = 0;
};

#pragma once
#include <chrono>
#include <functional>
#include "framework/core/callback.h"

// Work for later. Each callback has an owner and dies with it; what is asked after the context's stop is dropped.
// Values travel in the callback: Resolve({this, [this, n] { Add(n); }}).
class IAsyncResolver {
public:
    using CallId = int;
    static constexpr CallId DefaultCallId = 0; // never names a call
    virtual ~IAsyncResolver() = default;
    // In the next frame; may be asked from any thread. `unique`: not again while an equal one waits.
    virtual void Resolve(const Callback<>& action, bool unique = false) = 0;
    // Gives a std::shared_future to its continuation on the main thread, once it has a result or an error.
    template <class Task> void ResolveTask(Task task, const std::type_identity_t<Callback<Task>>& continuation) {
        using Status = decltype(task.wait_for(std::chrono::seconds(0))); // spares every includer <future>
        ResolveWhen([task] { return task.wait_for(std::chrono::seconds(0)) != Status::timeout; },
                    [task, continuation] { continuation(task); });
    }
    // In the next frame at the earliest.
    virtual CallId DelayedCall(const Callback<>& callback, double seconds) = 0;
    // Until it is cancelled, or throws.
    virtual CallId IntervalCall(const Callback<>& callback, double seconds) = 0;
    // True when it was still to come; then the id is DefaultCallId again.
    virtual bool CancelCall(CallId& id) = 0;

private:
    virtual void ResolveWhen(std::function<bool()> isReady, std::function<void()> action) = 0;
};

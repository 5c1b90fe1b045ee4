/*
 * Declares a resolver with a locked queue for callbacks that are to run soon, and a map of timed
 * calls, each waiting in a routine of its own. The map is used without the lock.
 */
#pragma once
#include <map>
#include <mutex>
#include "engine/scene/routine.h"
#include "engine_layer/async_resolver.h"
#include "framework/core/listeners.h"

class AsyncResolver final : public Object, public IAsyncResolver {
    // Ties a callback to the routine that waits for it, so that CancelCall can stop the wait.
    struct Call {
        Callback<> callback;
        Routines::Id routine = 0;
    };
    void PostConstruct() override;
    void PreDestroy() override;
    void Resolve(const Callback<>& action, bool unique) override;
    void ResolveWhen(std::function<bool()> isReady, std::function<void()> action) override;
    CallId DelayedCall(const Callback<>& callback, double seconds) override { return Schedule(callback, seconds, false); }
    CallId IntervalCall(const Callback<>& callback, double seconds) override { return Schedule(callback, seconds, true); }
    bool CancelCall(CallId& id) override;
    CallId Schedule(const Callback<>& callback, double seconds, bool repeats);
    Routine Wait(CallId id, double seconds, bool repeats);
    void RunPending();

    std::mutex lock; // over the next two
    std::vector<Callback<>> pending;
    bool hasLeft = false;
    std::map<CallId, Call> calls;
    // Ids count up from DefaultCallId, so the first call gets the value after it, and
    // DefaultCallId itself stands for no call.
    CallId last = DefaultCallId;
    SignalBindings frame;
};

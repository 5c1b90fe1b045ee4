/*
 * Runs callbacks later, driven by the stage's update signal. Calls for the next frame gather in
 * one listener list, and timed calls in a vector with their due time and interval. An update runs
 * the first list, then the timed calls that are due.
 */
#pragma once
#include <algorithm>
#include "engine/stage.h"
#include "framework/core/injection.h"
#include "framework/engine_layer/async_resolver.h"

class AsyncResolver final : public Object, public IAsyncResolver {
    struct Call {
        CallId id;
        Callback<> callback;
        double at, interval;
    };
    void Resolve(const Callback<>& action, bool unique) override {
        if (!unique || !next.Contains(action)) next.Add(action);
    }
    CallId DelayedCall(const Callback<>& c, double seconds) override { return Add(c, seconds, 0); }
    // An interval of 0 marks a one-time call, so a repeating one gets at least 0.001 seconds.
    CallId IntervalCall(const Callback<>& c, double seconds) override { return Add(c, seconds, std::max(seconds, 1e-3)); }
    bool CancelCall(CallId& id) override {
        if (!std::erase_if(calls, [&](auto& c) { return c.id == id; })) return false;
        id = DefaultCallId;
        return true;
    }
    CallId Add(const Callback<>& c, double seconds, double interval) {
        // Ids start at 1, which keeps them apart from DefaultCallId.
        calls.push_back({++last, c, Stage::Now().Time() + std::max(0., seconds), interval});
        return last;
    }
    void PostConstruct() override { bindings.Add(Stage::Now().OnUpdate, {this, &AsyncResolver::OnUpdate}); }
    void PreDestroy() override {
        bindings.RemoveAll();
        calls.clear();
    }
    void OnUpdate(double) {
        const void* none[] = {nullptr};
        // The list is swapped out first, so a Resolve made by one of these callbacks waits for the
        // next update.
        std::exchange(next, {}).Call(none);
        double now = Stage::Now().Time();
        // Ids, not pointers, because a callback may add or cancel calls and so move the vector's
        // elements.
        std::vector<CallId> due;
        for (auto& c : calls)
            if (c.at <= now) due.push_back(c.id);
        for (auto id : due) { // one may cancel another
            auto at = std::find_if(calls.begin(), calls.end(), [&](auto& c) { return c.id == id; });
            if (at == calls.end()) continue;
            auto callback = at->callback;
            // Rescheduled or erased before the call, so the callback can cancel its own interval.
            // Time counts from now: an interval of 10 that runs at 25 is next due at 35, and
            // missed turns are not made up.
            if (at->interval > 0)
                at->at = now + at->interval;
            else
                calls.erase(at);
            Stage::Guard("delayed call", [&] { callback(); });
        }
    }
    Listeners next;
    std::vector<Call> calls;
    CallId last = 0;
    SignalBindings bindings;
};

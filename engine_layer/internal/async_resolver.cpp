/*
 * Runs callbacks later, in two ways. Resolve queues them under a lock, and RunPending takes the
 * whole queue when the stage signals; timed and conditional calls are routines owned by this
 * object. PreDestroy closes the queue and stops the routines.
 */
#include "engine_layer/internal/async_resolver.h"
#include <algorithm>
#include "engine/scene/stage.h"

void AsyncResolver::PostConstruct() { frame.Add(Stage::Now().OnQueuedCalls, {this, &AsyncResolver::RunPending}); }

void AsyncResolver::PreDestroy() {
    std::unique_lock guard(lock);
    hasLeft = true;
    // Swapped out under the lock but freed at the end of the method, after the unlock, since
    // freeing a callback may run code that calls Resolve.
    auto dropped = std::exchange(pending, {});
    guard.unlock();
    Routines::Now().StopAll(*this);
    std::exchange(calls, {});
}

void AsyncResolver::Resolve(const Callback<>& action, bool unique) {
    std::lock_guard guard(lock);
    if (hasLeft || (unique && std::find(pending.begin(), pending.end(), action) != pending.end())) return;
    pending.push_back(action);
}

void AsyncResolver::RunPending() {
    std::unique_lock guard(lock);
    // The actions run without the lock, so they may call Resolve themselves; what they add waits
    // for the next signal.
    auto actions = std::exchange(pending, {});
    guard.unlock();
    for (auto& action : actions) Stage::Guard("queued call", action);
}

void AsyncResolver::ResolveWhen(std::function<bool()> isReady, std::function<void()> action) {
    Routines::Now().Start(*this, [ready = Until{std::move(isReady)}, action = std::move(action)]() -> Routine {
        co_await ready;
        action();
    });
}

IAsyncResolver::CallId AsyncResolver::Schedule(const Callback<>& callback, double seconds, bool repeats) {
    if (hasLeft) return DefaultCallId;
    CallId id = ++last;
    calls.emplace(id, Call{callback, Routines::Now().Start(*this, [=, this] { return Wait(id, seconds, repeats); })});
    return id;
}

Routine AsyncResolver::Wait(CallId id, double seconds, bool repeats) {
    do {
        co_await Seconds(seconds);
        // A copy, because the entry may be erased before or during the call.
        auto callback = calls.at(id).callback; // cancelling stops this routine
        // A call that is done leaves the map before its callback runs, so CancelCall from inside
        // it returns false, and the loop ends.
        if (!repeats || !callback.IsAlive()) calls.erase(id);
        callback();
    } while (calls.contains(id));
}

bool AsyncResolver::CancelCall(CallId& id) {
    auto call = calls.extract(id);
    if (!call) return false;
    Routines::Now().Stop(call.mapped().routine);
    id = DefaultCallId;
    return true;
}

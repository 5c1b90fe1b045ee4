/*
 * Advances coroutines step by step, each on behalf of a host object. Routines::Step passes the
 * time to the entries, and Routine::Step goes down to the innermost coroutine, resuming an outer
 * one only when its inner one has ended. Entries that end, are stopped or lose their host are only
 * marked as over; Sweep erases them after the loop.
 */
#include "engine/routine.h"

std::exception_ptr Routine::Error() const { return handle.promise().error; }
void Routine::Free(Handle h) {
    if (auto inner = h.promise().inner) Free(inner);
    h.destroy();
}
bool Routine::Step(Handle h, double now) {
    auto& p = h.promise();
    p.now = now;
    if (p.inner) {
        if (!Step(p.inner, now)) return false;
        p.inner = nullptr; // await_resume frees it
    } else if (p.wake > now || (p.ready && !p.ready()))
        return false;
    h.resume();
    if (!h.done() && p.inner) return Step(h, now); // the inner one takes its first step at once
    return h.done();
}
void Routine::promise_type::Inner::await_resume() {
    // Copied before the frame that holds it is destroyed, then thrown on into the outer coroutine.
    auto error = h.promise().error;
    std::exchange(h, nullptr).destroy();
    if (error) std::rethrow_exception(error);
}

// The entry keeps the closure because a lambda coroutine reaches its captures through the lambda
// object, which must outlive the frame.
Routines::Id Routines::Add(Object& host, std::shared_ptr<void> closure, Routine r) {
    auto& e = entries.emplace_back(Entry{++last, host.weak_from_this(), std::move(closure), std::move(r)});
    StepOne(e);
    return e.id;
}
void Routines::StepOne(Entry& e) {
    auto host = e.host.lock();
    if (!host || host->IsDestroyed()) {
        e.over = true;
        return;
    }
    Object::Pin pin(*host);
    // Keeps Sweep from erasing, and Step from resuming, a coroutine that is still on the call
    // stack.
    e.running = true;
    bool ended = e.routine.Step(now);
    e.running = false;
    if (!ended) return;
    e.over = true;
    if (auto error = e.routine.Error()) reportError(error, "timed routine");
}
void Routines::Sweep() {
    for (auto i = entries.begin(); i != entries.end();) i = i->over && !i->running ? entries.erase(i) : std::next(i);
}
void Routines::Step(double time) {
    now = time;
    auto newest = last; // those started meanwhile have taken their first step already
    for (auto& e : entries) {
        // Ids only rise, so all entries from here on are new.
        if (e.id > newest) break;
        if (!e.over && !e.running) StepOne(e);
    }
    Sweep();
}
// Marks without erasing, so that a routine may stop itself or others in the middle of Step's loop.
void Routines::Stop(Id id) {
    for (auto& e : entries)
        if (e.id == id) e.over = true;
}
void Routines::StopAll(const Object& host) {
    for (auto& e : entries)
        if (e.host.lock().get() == &host) e.over = true;
}

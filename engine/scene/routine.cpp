/*
 * Moves coroutines forward once a frame by the stage's clock. Add takes the first step at once;
 * Step later resumes what is due, in the order of starting, and Sweep frees what has ended.
 * Stopping merely marks an entry, so a routine may stop itself or others while the list is walked.
 */
#include "engine/scene/routine.h"
#include <algorithm>
#include "engine/scene/stage.h"

std::exception_ptr Routine::Error() const { return handle.promise().error; }

void Routine::Free(Handle h) {
    if (auto inner = h.promise().inner) Free(inner);
    h.destroy();
}

bool Routine::Step(Handle h, double now) {
    constexpr double slack = 1e-9; // sixty sixtieths are a second
    auto& p = h.promise();
    p.now = now;
    if (p.inner) {
        // When a nested routine ends, the outer one resumes in this same call, and await_resume
        // frees the inner frame and rethrows its error there.
        if (!Step(p.inner, now)) return false;
        p.inner = nullptr; // await_resume frees it
    } else if (p.wake > now + slack || (p.ready && !p.ready()))
        return false;
    p.resumed = std::chrono::steady_clock::now();
    h.resume();
    if (!h.done() && p.inner) return Step(h, now); // the inner one takes its first step at once
    return h.done();
}

void Routine::promise_type::Inner::await_resume() {
    auto error = h.promise().error;
    std::exchange(h, nullptr).destroy();
    if (error) std::rethrow_exception(error);
}

Routines& Routines::Now() { return Stage::Now().routines; }

Routines::Id Routines::Add(Object& host, std::shared_ptr<void> closure, Routine r) {
    if (host.weak_from_this().expired()) throw std::logic_error("the host of a routine must be made by Make()");
    // A list keeps this reference valid when the first step starts further routines.
    auto& e = entries.emplace_back(Entry{++last, host.weak_from_this(), std::move(closure), std::move(r)});
    StepOne(e);
    return e.id;
}

void Routines::StepOne(Entry& e) {
    auto host = e.host.lock();
    bool goesOn = false;
    // Sweep passes over a running entry, so a coroutine is not freed beneath its own call.
    e.running = true;
    Stage::Guard("timed routine", [&] {
        // A lost host leaves goesOn false, which ends the entry.
        if (!host || host->IsDestroyed()) return;
        goesOn = !e.routine.Step(now);
        if (auto error = e.routine.Error()) std::rethrow_exception(error);
    });
    e.running = false;
    if (!goesOn) e.over = true;
}

void Routines::BeginFrame(double time) {
    now = time;
    lastBeforeFrame = last;
}

void Routines::Step() {
    for (auto& e : entries) {
        // Ids rise along the list, so the walk can end here: with lastBeforeFrame at 7, routine 8,
        // started in this frame, waits for the next.
        if (e.id > lastBeforeFrame) break;
        if (!e.over && !e.running) StepOne(e);
    }
    Sweep();
}

// What a routine holds may start or stop others when it is freed; remove_if frees only after its walk.
void Routines::Sweep() {
    entries.remove_if([](const Entry& e) { return e.over && !e.running; });
}

void Routines::Clear() {
    for (auto& e : entries) e.over = true;
    Sweep();
}

bool Routines::IsRunning(Id id) const {
    return std::any_of(entries.begin(), entries.end(), [&](const Entry& e) { return e.id == id && !e.over; });
}

void Routines::Stop(Id id) {
    for (auto& e : entries)
        if (e.id == id) e.over = true;
}

void Routines::StopAll(const Object& host) {
    for (auto& e : entries)
        if (e.host.lock().get() == &host) e.over = true;
}

#pragma once
#include <chrono>
#include <coroutine>
#include <functional>
#include <list>
#include "framework/core/object.h"

// What a routine waits for.
struct Seconds {
    double count;
    explicit constexpr Seconds(double s) : count(s) {}
};
struct NextFrame {};
// The next frame, unless this one still has time: for a long task, between its parts.
struct SpareTime {
    static inline std::chrono::milliseconds share{4}; // of a frame
};
struct Until {
    std::function<bool()> ready;
};

// A timed routine: a function that waits for frames with co_await. Its parameters are copies. A lambda that is waited
// for needs a name first: the compiler frees one written inside co_await twice.
class Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;
    Routine(Routine&& o) noexcept : handle(std::exchange(o.handle, nullptr)) {}
    ~Routine() {
        if (handle) Free(handle);
    }

private:
    friend class Routines;
    explicit Routine(Handle h) : handle(h) {}
    bool Step(double now) { return Step(handle, now); } // true when it has ended
    std::exception_ptr Error() const;
    static void Free(Handle h);
    static bool Step(Handle h, double now);
    Handle handle;
};
struct Routine::promise_type {
    double now = 0, wake = 0;
    std::chrono::steady_clock::time_point resumed;
    std::function<bool()> ready;
    std::exception_ptr error;
    Handle inner;
    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }
    std::suspend_always await_transform(Seconds s) { return Wait(now + s.count, nullptr); }
    std::suspend_always await_transform(NextFrame) { return Wait(0, nullptr); }
    std::suspend_always await_transform(Until u) { return Wait(0, std::move(u.ready)); }
    struct Pause {
        bool isOver;
        bool await_ready() const { return isOver; }
        void await_suspend(std::coroutine_handle<>) const {}
        void await_resume() const {}
    };
    Pause await_transform(SpareTime) {
        Wait(0, nullptr);
        return {std::chrono::steady_clock::now() - resumed < SpareTime::share};
    }
    struct Inner {
        Handle h;
        bool await_ready() const { return false; }
        void await_suspend(Handle outer) { outer.promise().inner = h; }
        void await_resume();
    };
    Inner await_transform(Routine&& r) { return {std::exchange(r.handle, nullptr)}; }

private:
    std::suspend_always Wait(double until, std::function<bool()> f) {
        wake = until;
        ready = std::move(f);
        return {};
    }
};

// A reference would dangle at the first wait. (The first parameter may be the object that a method belongs to.)
template <class First, class... Rest> struct std::coroutine_traits<Routine, First, Rest...> {
    static_assert((!std::is_reference_v<Rest> && ...), "a routine takes its parameters by value");
    using promise_type = Routine::promise_type;
};

// The routines that run. Each ends with its host.
class Routines {
public:
    using Id = std::uint64_t; // 0 names none
    // Runs up to its first wait at once, and goes on in the next frame at the earliest. `f` is kept with what it has captured.
    template <class F>
    requires std::is_invocable_r_v<Routine, F&> Id Start(Object& host, F f) {
        auto kept = std::make_shared<F>(std::move(f));
        return Add(host, kept, (*kept)());
    }
    static Routines& Now();
    bool IsRunning(Id id) const;
    void Stop(Id id);
    void StopAll(const Object& host);
    std::size_t Count() const { return entries.size(); }

private:
    friend class Stage;
    struct Entry {
        Id id;
        std::weak_ptr<Object> host;
        std::shared_ptr<void> closure;
        Routine routine;
        bool over = false, running = false;
    };
    Id Add(Object& host, std::shared_ptr<void> closure, Routine r);
    void BeginFrame(double time);
    void Step();
    void StepOne(Entry& e);
    void Sweep();
    void Clear();
    std::list<Entry> entries;
    Id last = 0, lastBeforeFrame = 0;
    double now = 0;
};

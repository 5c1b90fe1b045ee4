#pragma once
#include <utility>

// Shared ownership on one thread: a shared_ptr without its locked counting.
template <class T> class Local {
public:
    Local() = default;
    template <class... As> static Local Make(As&&... as) {
        Local l;
        l.held = new Held{T(std::forward<As>(as)...)};
        return l;
    }
    Local(const Local& o) : held(o.held) {
        if (held) ++held->owners;
    }
    Local(Local&& o) noexcept : held(std::exchange(o.held, nullptr)) {}
    Local& operator=(Local o) noexcept {
        std::swap(held, o.held);
        return *this;
    }
    ~Local() {
        if (held && !--held->owners) delete held;
    }
    explicit operator bool() const { return held; }
    T* operator->() const { return &held->value; }
    T& operator*() const { return held->value; }
    friend bool operator==(const Local& a, const Local& b) { return a.held == b.held; }

private:
    struct Held {
        T value;
        int owners = 1;
    };
    Held* held = nullptr;
};

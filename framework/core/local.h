#pragma once
#include <utility>

// Shared ownership on one thread: a shared_ptr without its locked counting, which would cost more than a dispatch.
template <class T> class Local {
public:
    template <class... As> static Local Make(As&&... as) {
        Local made;
        made.held = new Held{T(std::forward<As>(as)...)};
        return made;
    }

    Local() = default;

    Local(const Local& other) : held(other.held) {
        if (held) ++held->owners;
    }

    Local(Local&& other) noexcept : held(std::exchange(other.held, nullptr)) {}

    Local& operator=(Local other) noexcept {
        std::swap(held, other.held);
        return *this;
    }

    ~Local() {
        if (held && --held->owners == 0) Free(held);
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

    // Apart, because it is rare.
    [[gnu::noinline]] static void Free(Held* last) { delete last; }

    Held* held = nullptr;
};

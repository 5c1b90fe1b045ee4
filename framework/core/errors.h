#pragma once
#include "framework/core/object.h"

// For work that has no caller to raise to.
template <class F> void reportingErrors(std::string_view where, F&& work) noexcept {
    try {
        work();
    } catch (...) { reportError(std::current_exception(), where); }
}

// For steps that must all be done, whichever of them fails: the first error is raised at the end, the others are reported.
class FirstError {
public:
    template <class F> void Try(F&& step) {
        try {
            step();
        } catch (...) {
            if (first)
                reportError(std::current_exception(), "after an earlier error");
            else
                first = std::current_exception();
        }
    }

    void Raise() const {
        if (first) std::rethrow_exception(first);
    }

private:
    std::exception_ptr first;
};

/*
 * Takes the place of the runtime's __cxa_throw, so that a throw leaves its return addresses in a
 * shared map before it goes on. The map is keyed by the error's address and guarded by a lock. An
 * entry lives as long as its error, because the throw passes on a destructor that removes it.
 * Asking for a trace looks the error up there, and only then are addresses turned into names.
 */
#include "engine/device/stack_trace.h"
#include <backtrace.h>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <QStringList>
#include <map>
#include <mutex>
#include <span>
#include "framework/core/object.h"

namespace stack_trace {
using Destructor = void (*)(void*);

struct Throw {
    void* addresses[48];
    int count = 0;
    Destructor destroyError = nullptr;
};

// Of the errors that are alive, by their address.
struct Throws {
    static Throws& All() {
        static auto* all = new Throws; // errors may outlive every static
        return *all;
    }

    std::mutex lock;
    std::map<const void*, Throw> byError;
};

// The entry goes first, since the address may soon belong to another error. The lock is let go
// before the error's own destructor runs: that may destroy a further error and come back here.
void forgetAndDestroy(void* error) {
    std::unique_lock guard(Throws::All().lock);
    auto noted = Throws::All().byError.extract(error);
    guard.unlock();
    if (auto destroy = noted.mapped().destroyError) destroy(error);
}

// Every throw of the process comes here, also from libraries, and goes on to the sanitizers or the C++ runtime.
void noteThrow(void* error, std::type_info* type, Destructor destroy) __asm__("__cxa_throw");

void noteThrow(void* error, std::type_info* type, Destructor destroy) {
    static const auto throwOn = reinterpret_cast<decltype(&noteThrow)>(dlsym(RTLD_NEXT, "__cxa_throw"));
    if (*type != typeid(std::bad_alloc)) { // the note needs memory
        // The error's own destructor goes into the note, and `destroy` becomes the one that
        // removes the note.
        Throw noted{.destroyError = std::exchange(destroy, &forgetAndDestroy)};
        noted.count = backtrace(noted.addresses, std::size(noted.addresses));
        std::lock_guard guard(Throws::All().lock);
        Throws::All().byError.emplace(error, noted);
    }
    throwOn(error, type, destroy);
}

// An unmangled name such as __cxa_throw fails to demangle and comes back as it is; stackTraceOf
// looks for it.
QString readable(const char* symbol) {
    std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(symbol, nullptr, nullptr, nullptr), &std::free);
    return QString::fromUtf8(name ? name.get() : symbol);
}

// The function, with file and line where the build has them.
QString describeCall(void* returnAddress) {
    static constexpr auto ignore = [](void*, const char*, int) {};
    static auto* symbols = backtrace_create_state(nullptr, true, ignore, nullptr);
    // A return address is that of the instruction after the call, perhaps on another line; 0x1005
    // becomes 0x1004, inside the call.
    const auto call = reinterpret_cast<std::uintptr_t>(returnAddress) - 1;
    QString function, place;
    auto takeName = [](void* to, std::uintptr_t, const char* symbol, std::uintptr_t, std::uintptr_t) {
        if (symbol) *static_cast<QString*>(to) = readable(symbol);
    };
    auto takePlace = [](void* to, std::uintptr_t, const char* file, int line, const char*) {
        if (file) *static_cast<QString*>(to) = QStringLiteral(" (%1:%2)").arg(QString::fromUtf8(file).section(u'/', -1)).arg(line);
        return 0;
    };
    backtrace_syminfo(symbols, call, takeName, ignore, &function);
    backtrace_pcinfo(symbols, call, takePlace, ignore, &place);
    return (function.isEmpty() ? "0x" + QString::number(call, 16) : function) + place;
}
}

QString stackTraceOf(const std::exception& error) {
    auto& throws = stack_trace::Throws::All();
    std::unique_lock guard(throws.lock);
    // The cast gives the start of the whole object, as the throw had it; a std::exception base may
    // lie further in.
    auto found = throws.byError.find(dynamic_cast<const void*>(&error));
    if (found == throws.byError.end()) return {};
    const auto noted = found->second;
    guard.unlock();

    QStringList lines;
    for (auto* address : std::span(noted.addresses, noted.count)) {
        auto call = stack_trace::describeCall(address);
        if (call.startsWith(u"__cxa_throw"))
            lines.clear(); // up to here it is the taking of the note
        else
            lines += "  at " + call;
    }
    return lines.join(u'\n');
}

QString originOf(const std::exception_ptr& error) {
    if (!error) return {};
    // This works for any thrown type, also an int. Rethrowing then gives access to the same
    // object, if it is a std::exception.
    auto origin = QString::fromStdString(className(*error.__cxa_exception_type()));
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& known) { origin += u'\n' + stackTraceOf(known); } catch (...) {
    }
    return origin.trimmed();
}

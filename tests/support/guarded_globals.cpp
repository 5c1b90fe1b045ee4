// g++ 12 has the address sanitizer guard the tables of the other one, too: 97 of 100 globals, over a million in a large test,
// which cost each start a third of a second. They are left out here, between the sources' constructors and the sanitizer.
#include <cstddef>

struct GuardedGlobal { // as in libsanitizer
    const void* begin;
    std::size_t size, sizeWithGuard;
    const char* name;
    const void* others[4];

    bool IsTable() const { return name[0] == '*' && name[1] == '.' && name[2] == 'L' && name[3] == 'u'; } // *.Lubsan_data123
};

extern "C" {
void __real___asan_register_globals(GuardedGlobal*, std::size_t count);

void __wrap___asan_register_globals(GuardedGlobal* globals, std::size_t count) {
    for (auto *global = globals, *end = globals + count; global != end;) {
        auto* const first = global;
        while (global != end && !global->IsTable()) ++global;
        if (global != first) __real___asan_register_globals(first, std::size_t(global - first));
        while (global != end && global->IsTable()) ++global;
    }
}

void __wrap___asan_unregister_globals(GuardedGlobal*, std::size_t) {} // they end with the process
}

#pragma once
#include <functional>
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/listeners.h"

namespace services {

// The engine's online services, started once in a run.
struct TorvikServicesAdapter {
    // Ends in one of the two signals, in a later frame.
    static void Initialize();

    static inline std::function<void()> Start; // set by a platform that has such services; throws when they do not start
    static inline bool Initialized = false;
    static inline Signal<> OnInitialized;
    static inline Signal<std::exception_ptr> OnError;
};

// Never fails: the app runs without these services, too.
class TorvikServicesInitializeCommand final : public Command<> {
    void Execute() override;
    void PreDestroy() override { signals.RemoveAll(); }

    Logger Log{this, LogLevel::Warning};
    SignalBindings signals;
};
}

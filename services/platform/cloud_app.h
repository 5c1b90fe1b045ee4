#pragma once
#include "framework/commands/command.h"
#include "framework/core/listeners.h"

namespace services {

// Finds the cloud, once in a run: it outlives a restart of the context. No cloud service may be used before.
struct CloudAppAdapter {
    static bool Initialized();
    // Ends in one of the two signals, in a later frame. After an error it may be called again.
    static void Initialize();

    static inline Signal<> OnInitialized;
    static inline Signal<std::exception_ptr> OnError;
};

class CloudAppInitializeCommand final : public Command<> {
    void Execute() override;
    void PreDestroy() override { signals.RemoveAll(); }

    SignalBindings signals;
};
}

/*
 * Starts the engine's online services in a posted step and tells the outcome by signal. Initialize
 * posts the work; the command holds its run until one of the signals comes and releases it on
 * either.
 */
#include "services/platform/torvik_services.h"
#include "engine/device/clock.h"
#include "engine/scene/stage.h"

namespace services {

void TorvikServicesAdapter::Initialize() {
    Stage::Post([] {
        if (Initialized) return;
        try {
            // Without a Start there is nothing that can fail, and the services count as
            // initialized.
            if (Start) Start();
        } catch (...) { return OnError(std::current_exception()); }
        // Set before the signal, so that listeners already see it true.
        Initialized = true;
        OnInitialized();
    });
}

void TorvikServicesInitializeCommand::Execute() {
    if (TorvikServicesAdapter::Initialized) return Log.Debug("Torvik services already initialized");
    Log.Debug("Initializing... {0}", Clock::Local());
    auto run = Retain();
    auto onInitialized = [this, run] {
        Log.Debug("Initialized. {0}", Clock::Local());
        run.Release();
    };
    auto onError = [this, run](const std::exception_ptr& error) {
        Log.Error(error);
        run.Release();
    };
    signals.Add(TorvikServicesAdapter::OnInitialized, {this, onInitialized});
    signals.Add(TorvikServicesAdapter::OnError, {this, onError});
    TorvikServicesAdapter::Initialize();
}
}

/*
 * Passes the stage's fixed, normal and late update signals on to the callbacks subscribed for
 * each.
 */
#include "engine_layer/internal/update_controller.h"
#include "engine/scene/stage.h"

void UpdateController::PostConstruct() {
    auto& stage = Stage::Now();
    Follow(stage.OnFixedUpdate, fixed);
    Follow(stage.OnUpdate, updates);
    Follow(stage.OnLateUpdate, late);
}

void UpdateController::Follow(Signal<double>& signal, const Pass& pass) {
    // Keeps a reference to the pass, which must therefore outlive the binding; both are members of
    // this controller.
    auto run = [&pass](double seconds) {
        const void* values[] = {&seconds, nullptr};
        pass.subscribers.Call(values);
    };
    frame.Add(signal, {this, run});
}

void UpdateController::Subscribe(Pass& pass, const Callback<double>& callback) {
    constexpr std::size_t expected = 4;
    if (IsDestroyed()) return;
    // Duplicates are refused within one pass only; the same callback may be in several.
    if (pass.subscribers.Contains(callback)) return Log.Warn("Already subscribed for {0}.", pass.name);
    pass.subscribers.Add(callback);
    // Only a warning: the fifth subscriber has been added already and will be called.
    if (pass.subscribers.Count() > expected)
        Log.Warn("Estimated capacity of {0}s ({1}) exceeded. Increase the capacity to use memory efficiently.", pass.name, expected);
}

void UpdateController::Unsubscribe(const Callback<double>& callback) {
    // Leaves after the first pass that has the callback, so one subscribed for two passes needs
    // two calls.
    for (auto* pass : {&updates, &fixed, &late})
        if (pass->subscribers.Contains(callback)) return pass->subscribers.Remove(callback);
}

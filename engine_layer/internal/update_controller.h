/*
 * Lets code without a scene node of its own run at each update. Subscribing puts a callback into
 * one of three passes, and the stage's signals, followed from PostConstruct on, call that pass.
 */
#pragma once
#include "engine_layer/logger.h"
#include "engine_layer/update_controller.h"
#include "framework/core/listeners.h"

class UpdateController final : public Object, public IUpdateController {
    struct Pass {
        const char* name;
        Listeners subscribers;
    };
    void PostConstruct() override;
    void SubscribeForFixedUpdate(const Callback<double>& callback) override { Subscribe(fixed, callback); }
    void SubscribeForUpdate(const Callback<double>& callback) override { Subscribe(updates, callback); }
    void SubscribeForLateUpdate(const Callback<double>& callback) override { Subscribe(late, callback); }
    void Unsubscribe(const Callback<double>& callback) override;
    void Subscribe(Pass& pass, const Callback<double>& callback);
    void Follow(Signal<double>& signal, const Pass& pass);

    Logger Log{this, LogLevel::Warning};
    Pass updates{"Update"}, fixed{"FixedUpdate"}, late{"LateUpdate"};
    /* Declared after the passes and so destroyed before them, since its bindings refer to them. */
    SignalBindings frame;
};

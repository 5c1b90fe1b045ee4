/*
 * Passes the stage's fixed, normal and late update signals on to three separate listener lists,
 * together with the time step. The stage is bound from PostConstruct until PreDestroy, and a
 * callback stands at most once in a list.
 */
#pragma once
#include "engine/stage.h"
#include "framework/core/injection.h"
#include "framework/engine_layer/update_controller.h"

class UpdateController final : public Object, public IUpdateController {
    void SubscribeForFixedUpdate(const Callback<double>& c) override { Subscribe(fixed, c); }
    void SubscribeForUpdate(const Callback<double>& c) override { Subscribe(updates, c); }
    void SubscribeForLateUpdate(const Callback<double>& c) override { Subscribe(late, c); }
    void Unsubscribe(const Callback<double>& c) override {
        /* Stops at the first list that has the callback, so one subscribed to both updates and
           fixed loses only updates and needs a second call for fixed. */
        for (auto* list : {&updates, &fixed, &late})
            if (list->Contains(c)) return list->Remove(c);
    }
    void PostConstruct() override {
        auto& stage = Stage::Now();
        bindings.Add(stage.OnFixedUpdate, {this, [this](double d) { Call(fixed, d); }});
        bindings.Add(stage.OnUpdate, {this, [this](double d) { Call(updates, d); }});
        bindings.Add(stage.OnLateUpdate, {this, [this](double d) { Call(late, d); }});
    }
    void PreDestroy() override { bindings.RemoveAll(); }
    static void Subscribe(Listeners& list, const Callback<double>& c) {
        if (!list.Contains(c)) list.Add(c);
    }
    static void Call(const Listeners& list, double delta) {
        /* Listeners receive the address of the value, so it points at this call's own delta and
           must not be kept. */
        const void* values[] = {&delta, nullptr};
        list.Call(values);
    }
    Listeners updates, fixed, late;
    SignalBindings bindings;
};

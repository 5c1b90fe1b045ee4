#pragma once
#include "engine_layer/logger.h"
#include "engine_layer/update_controller.h"
#include "framework/module.h"
#include "palace_engine/compass_behaviour.h"

namespace palace_engine {

class ICompassController {
public:
    virtual ~ICompassController() = default;
    virtual void SetInstance(std::shared_ptr<ICompassBehaviour> compass) = 0;
    virtual void Dispose() = 0;
    virtual void EnableCompass(Vector3 target) = 0;
    virtual void DisableCompass() = 0;
};

class CompassController final : public Object, public ICompassController {
public:
    void SetInstance(std::shared_ptr<ICompassBehaviour> instance) override { compass = std::move(instance); }

    void Dispose() override {
        Follow(false);
        if (const auto held = std::exchange(compass, nullptr)) held->Dispose();
    }

    void EnableCompass(Vector3 to) override {
        target = to;
        Switch(true);
    }

    void DisableCompass() override { Switch(false); }

private:
    void Switch(bool on) {
        if (!compass) return Log.Warn("Compass instance is not set!");
        if (enabled != on) compass->Activate(on);
        Follow(on);
    }

    void Follow(bool on) {
        if (std::exchange(enabled, on) == on) return;
        const Callback<double> update{this, &CompassController::OnUpdate};
        on ? UpdateController->SubscribeForUpdate(update) : UpdateController->Unsubscribe(update);
    }

    void OnUpdate(double) {
        if (compass) compass->UpdateDirection(target);
    }

    Logger Log{this, LogLevel::Warning};
    Inject<IUpdateController> UpdateController{this};
    std::shared_ptr<ICompassBehaviour> compass;
    Vector3 target;
    bool enabled = false;
};

class CompassModule final : public Module {
    void PostConstruct() override { InjectionBinder->Bind<ICompassController, CompassController>(); }
};
}

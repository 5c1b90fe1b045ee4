/*
 * Points a compass at a place in the palace. SetInstance comes first, as enabling or disabling
 * without a compass only logs a warning; Dispose ends the updates and lets the compass go.
 */
#pragma once
#include "engine_layer/logger.h"
#include "engine_layer/update_controller.h"
#include "framework/core/injection.h"
#include "palace_engine/compass_behaviour.h"

namespace palace_engine {

class ICompassController {
public:
    virtual ~ICompassController() = default;
    virtual void SetInstance(std::shared_ptr<ICompassBehaviour> compass) = 0;
    virtual void Dispose() = 0;
    /* Calling it again while enabled just moves the target. */
    virtual void EnableCompass(Vector3 target) = 0;
    virtual void DisableCompass() = 0;
};

class CompassController final : public Object, public ICompassController {
public:
    void SetInstance(std::shared_ptr<ICompassBehaviour> instance) override { compass = std::move(instance); }
    void Dispose() override;
    void EnableCompass(Vector3 to) override;
    void DisableCompass() override { Switch(false); }

private:
    void Switch(bool on);
    void Follow(bool on);
    void OnUpdate(double);

    Logger Log{this, LogLevel::Warning};
    Inject<IUpdateController> UpdateController{this};
    std::shared_ptr<ICompassBehaviour> compass;
    Vector3 target;
    /* Also tells whether OnUpdate is subscribed, so change it through Follow alone. */
    bool enabled = false;
};
}

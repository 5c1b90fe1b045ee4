#pragma once
#include "framework/core/callback.h"

// Calls in every frame, in every fixed step, or after all updates of a frame; each gets the seconds since the last one.
// Whoever subscribes unsubscribes; a destroyed subscriber is silent. One that throws ends that pass.
class IUpdateController {
public:
    virtual ~IUpdateController() = default;
    virtual void SubscribeForFixedUpdate(const Callback<double>& callback) = 0;
    virtual void SubscribeForUpdate(const Callback<double>& callback) = 0;
    virtual void SubscribeForLateUpdate(const Callback<double>& callback) = 0;
    virtual void Unsubscribe(const Callback<double>& callback) = 0; // from the first of update, fixed, late that has it
};

#pragma once
#include "engine/space/vector.h"

namespace palace_engine {

// The app's own pointer towards a place. It stands under GetCompassParent().
struct ICompassBehaviour {
    virtual ~ICompassBehaviour() = default;
    virtual void UpdateDirection(Vector3 target) = 0; // in every frame while it is active
    virtual void Activate(bool state) = 0;
    virtual void Dispose() = 0;
};
}

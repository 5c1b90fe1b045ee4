#pragma once

namespace palace {

// The HUD of a palace, bound for as long as it is up.
class IHUDMediatorBehaviour {
public:
    virtual ~IHUDMediatorBehaviour() = default;
    virtual void OnMenu() = 0;
};
}

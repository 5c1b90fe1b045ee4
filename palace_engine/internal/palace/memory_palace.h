#pragma once
#include "palace_engine/internal/palace/palace_component.h"
#include "palace_engine/memory_palace_engine_event.h"

namespace palace_engine {

// Keeps the current palace, and starts the chains that enter and leave it.
class IMemoryPalaceController {
public:
    virtual ~IMemoryPalaceController() = default;
    virtual const MemoryPalaceInfo* CurrentPalaceInfo() const = 0; // while it is entered, shown or left
    virtual PalaceComponent* CurrentPalaceInstance() const = 0;    // while its scene stands
    virtual bool IsLeaving() const = 0;
    virtual void Enter(MemoryPalaceInfo info) = 0;
    virtual void CancelEntering() = 0;
    virtual void Exit() = 0;
    virtual void Dispose() = 0;
    virtual void EndLeaving() = 0; // from here on another palace can be entered
    virtual void SetPalaceInstance(PalaceComponent& instance) = 0;
    virtual void SetModeInfo(const MemoryPalaceModeInfo& info) = 0;
};
}

/*
 * Holds what is known of the palace being visited: its info, its scene instance and whether it is
 * being left. Info and instance are kept apart, so CurrentPalaceInfo can answer while
 * CurrentPalaceInstance is still null. Both hand out pointers into this state, so a caller must
 * not keep them past a change of palace.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "palace_engine/internal/palace/memory_palace.h"

namespace palace_engine {

class MemoryPalaceController final : public Object, public IMemoryPalaceController {
public:
    const MemoryPalaceInfo* CurrentPalaceInfo() const override { return info ? &*info : nullptr; }
    /* A component that has lost its node counts as no palace, even while it is still held here. */
    PalaceComponent* CurrentPalaceInstance() const override { return instance && instance->HasNode() ? instance.get() : nullptr; }
    bool IsLeaving() const override { return isLeaving; }
    void Enter(MemoryPalaceInfo palace) override;
    void CancelEntering() override;
    void Exit() override;
    void Dispose() override;
    void EndLeaving() override { isLeaving = false; }
    void SetPalaceInstance(PalaceComponent& palace) override;
    void SetModeInfo(const MemoryPalaceModeInfo& modeInfo) override;

private:
    void PreDestroy() override;

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    std::optional<MemoryPalaceInfo> info;
    std::shared_ptr<PalaceComponent> instance;
    bool isLeaving = false;
};
}

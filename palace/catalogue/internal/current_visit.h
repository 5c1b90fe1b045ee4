#pragma once
#include "framework/core/injection.h"
#include "palace/catalogue/current_visit.h"
#include "palace_engine/memory_palace_engine.h"

namespace palace {

// Fetches the engine only when it is asked, so that a list of palaces does not start one.
class CurrentVisit final : public Object, public ICurrentVisit {
    QString PalaceId() const override { return Engine()->CurrentPalaceInfo() ? Engine()->CurrentPalaceInfo()->id : QString(); }
    palace_engine::MemoryPalaceMode Mode() const override { return Engine()->CurrentMode(); }
    QString ActiveRecreateRoomAlias() const override { return Engine()->GetActiveRecreateRoomAlias(); }
    std::shared_ptr<palace_engine::IMemoryPalaceEngine> Engine() const {
        return InjectionBinder->Get<palace_engine::IMemoryPalaceEngine>();
    }

    Inject<IInjectionBinder> InjectionBinder{this};
};
}

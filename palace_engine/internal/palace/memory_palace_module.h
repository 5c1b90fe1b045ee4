#pragma once
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/module.h"
#include "palace_engine/current_visit.h"
#include "palace_engine/internal/mode/mode.h"
#include "palace_engine/internal/palace/memory_palace_controller.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "ui/hud/hud_commands.h"

namespace palace_engine {

class MemoryPalaceController final : public Object, public IMemoryPalaceController {
public:
    const MemoryPalaceInfo* CurrentPalaceInfo() const override { return info ? &*info : nullptr; }
    PalaceComponent* CurrentPalaceInstance() const override { return instance && instance->HasNode() ? instance.get() : nullptr; }
    bool IsLeaving() const override { return isLeaving; }

    void Enter(MemoryPalaceInfo palace) override {
        if (info || isLeaving) return Log.Error("Already in a palace.");
        Log.Debug("Enter: {0}", palace);
        info = palace;
        EventMap->Dispatch(MemoryPalaceEngineEvent::PalaceEnterStart, palace.CurrentModeInfo);
    }

    void CancelEntering() override {
        if (!info) return Log.Error("No current palace.");
        if (isLeaving) return;
        Log.Debug("Cancel entering...");
        EventMap->Dispatch(MemoryPalaceEngineEvent::PalaceEnterCancel);
    }

    void Exit() override {
        if (!info) return Log.Warn("Not in a mind palace.");
        if (std::exchange(isLeaving, true)) return;
        Log.Debug("Exit: {0}", *info);
        try {
            EventMap->Dispatch(MemoryPalaceEngineEvent::PalaceExitStart);
        } catch (...) {
            if (info) isLeaving = false; // a listener has thrown before the chain began: it can be tried again
            throw;
        }
    }

    void Dispose() override {
        Log.Debug("Dispose");
        info.reset();
        instance = nullptr;
    }

    void EndLeaving() override { isLeaving = false; }

    void SetPalaceInstance(PalaceComponent& palace) override {
        if (CurrentPalaceInstance()) throw std::logic_error("Palace instance already set.");
        Log.Debug("SetPalaceInstance");
        instance = shared(&palace);
    }

    void SetModeInfo(const MemoryPalaceModeInfo& modeInfo) override {
        if (!info) throw std::logic_error("Not on a mind palace");
        info->SetMode(modeInfo);
    }

private:
    void PreDestroy() override {
        if (CurrentPalaceInstance()) Space::Close();
    }

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    std::optional<MemoryPalaceInfo> info;
    std::shared_ptr<PalaceComponent> instance;
    bool isLeaving = false;
};

class CurrentVisit final : public Object, public ICurrentVisit {
    bool IsInMemoryPalace() const override { return Palaces->CurrentPalaceInstance(); }
    QString PalaceId() const override { return Palaces->CurrentPalaceInfo() ? Palaces->CurrentPalaceInfo()->id : QString(); }
    MemoryPalaceMode Mode() const override { return Modes->CurrentInfo().mode; }
    QString ActiveRecreateRoomAlias() const override { return Rooms->GetAlias(Modes->GetActiveRecreateRoom()); }

    Inject<IMemoryPalaceController> Palaces{this};
    Inject<IModeController> Modes{this};
    Inject<IRoomsController> Rooms{this};
};

class MemoryPalaceModule final : public Module {
    void PostConstruct() override {
        InjectionBinder->Bind<IMemoryPalaceController, MemoryPalaceController>();
        if (InjectionBinder->IsBound<ui::IPalacePresence>()) InjectionBinder->Unbind<ui::IPalacePresence>();
        InjectionBinder->Bind<ui::IPalacePresence, CurrentVisit>();
        InjectionBinder->Bind<ICurrentVisit, CurrentVisit>();
        CommandBinder->Bind(MemoryPalaceEngineEvent::PalaceEnterComplete)
            .And(MemoryPalaceEngineEvent::PalaceExitComplete)
            .To<ui::UpdateHUDCommand>();
    }
};
}

#pragma once
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "palace_engine/memory_palace_engine_event.h"

namespace palace_engine {

// Offers the room that the player is in for a recall, from a second after the mode's start.
class SingleRoomOffer final : public Object {
public:
    void EnableSingleRoomRecreation(std::function<bool(RoomId)> mayBeOffered, bool skipCurrentRoomCheck) {
        constexpr double delaySeconds = 1;
        if (condition) return Log.Warn("Single room recreation is enabled already!");
        condition = std::move(mayBeOffered);
        auto startTracking = [this, skipCurrentRoomCheck] {
            EventMap->Map(RoomsEvent::CurrentRoomChanged, this, &SingleRoomOffer::Check);
            if (!skipCurrentRoomCheck) Check(RoomsController->CurrentRoomId(), RoomId::None);
        };
        callId = AsyncResolver->DelayedCall({this, startTracking}, delaySeconds);
    }

    void DisableSingleRoomRecreation() {
        if (!std::exchange(condition, nullptr)) return Log.Warn("Single room recreation is disabled already!");
        AsyncResolver->CancelCall(callId);
        EventMap->UnmapAll();
        Withdraw();
    }

private:
    void Check(RoomId current, RoomId) {
        Withdraw();
        if (!condition || !condition(current)) return;
        roomToRecreate = current;
        EventMap->Dispatch(MemoryPalaceEngineEvent::RecreateSingleRoomAvailable, RoomsController->GetAlias(current));
    }

    void Withdraw() {
        if (const auto room = std::exchange(roomToRecreate, RoomId::None); room != RoomId::None)
            EventMap->Dispatch(MemoryPalaceEngineEvent::RecreateSingleRoomUnavailable, RoomsController->GetAlias(room));
    }

    Logger Log{this, LogLevel::Warning};
    Inject<IRoomsController> RoomsController{this};
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    std::function<bool(RoomId)> condition; // while it is enabled
    IAsyncResolver::CallId callId = IAsyncResolver::DefaultCallId;
    RoomId roomToRecreate{};
};
}

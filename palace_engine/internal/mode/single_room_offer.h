#pragma once
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "palace_engine/internal/rooms/rooms.h"

namespace palace_engine {

// Offers the room that the player is in for a recall, from a second after the mode's start.
class SingleRoomOffer final : public Object {
public:
    void EnableSingleRoomRecreation(std::function<bool(RoomId)> mayBeOffered, bool skipCurrentRoomCheck);
    void DisableSingleRoomRecreation();
    void Reset(); // whatever state a visit has left it in, and without a word

private:
    void Check(RoomId current, RoomId);
    void Withdraw();

    Logger Log{this, LogLevel::Warning};
    Inject<IRoomsController> RoomsController{this};
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    std::function<bool(RoomId)> condition; // while it is enabled
    IAsyncResolver::CallId callId = IAsyncResolver::DefaultCallId;
    RoomId roomToRecreate{};
};
}

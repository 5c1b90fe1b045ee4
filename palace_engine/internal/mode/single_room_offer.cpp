/*
 * Announces the player's current room as open to a recall of its own, and takes the offer back
 * when the player moves on. A set condition doubles as the enabled flag, and roomToRecreate holds
 * the standing offer, so it is withdrawn at most once.
 */
#include "palace_engine/internal/mode/single_room_offer.h"
#include "palace_engine/memory_palace_engine_event.h"

namespace palace_engine {

void SingleRoomOffer::EnableSingleRoomRecreation(std::function<bool(RoomId)> mayBeOffered, bool skipCurrentRoomCheck) {
    constexpr double delaySeconds = 1;
    if (condition) return Log.Warn("Single room recreation is enabled already!");
    condition = std::move(mayBeOffered);
    auto startTracking = [this, skipCurrentRoomCheck] {
        EventMap->Map(RoomsEvent::CurrentRoomChanged, this, &SingleRoomOffer::Check);
        if (!skipCurrentRoomCheck) Check(RoomsController->CurrentRoomId(), RoomId::None);
    };
    // Until the delay is over no room change is heard; Reset cancels the call, so a quick disable
    // leaves no tracking behind.
    callId = AsyncResolver->DelayedCall({this, startTracking}, delaySeconds);
}

void SingleRoomOffer::DisableSingleRoomRecreation() {
    if (!condition) return Log.Warn("Single room recreation is disabled already!");
    Withdraw();
    Reset();
}

void SingleRoomOffer::Reset() {
    condition = nullptr;
    AsyncResolver->CancelCall(callId);
    EventMap->UnmapAll();
    roomToRecreate = RoomId::None;
}

void SingleRoomOffer::Check(RoomId current, RoomId) {
    Withdraw();
    if (!condition || !condition(current)) return;
    roomToRecreate = current;
    EventMap->Dispatch(MemoryPalaceEngineEvent::RecreateSingleRoomAvailable, RoomsController->GetAlias(current));
}

void SingleRoomOffer::Withdraw() {
    // Cleared before the dispatch, so a listener that comes back here finds nothing to withdraw.
    if (const auto room = std::exchange(roomToRecreate, RoomId::None); room != RoomId::None)
        EventMap->Dispatch(MemoryPalaceEngineEvent::RecreateSingleRoomUnavailable, RoomsController->GetAlias(room));
}
}

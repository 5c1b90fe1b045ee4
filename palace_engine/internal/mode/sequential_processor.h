#pragma once
#include <deque>
#include "engine_layer/async_resolver.h"
#include "palace_engine/internal/mode/mode_processor.h"

namespace palace_engine {

// Room after room: first its items are shown, then it is recalled. The app says when each of the two begins.
class SequentialProcessor final : public IModeProcessor {
    static constexpr double CheckInterval = 1;

    void CheckCanStart(const MemoryPalaceModeInfo& info) const override;
    void OnActivate(const MemoryPalaceModeInfo& info) override;
    void OnDeactivate() override;
    bool IsChosen(const MemoryPalaceModeInfo& info, RoomId room) const;
    std::deque<RoomId> SequenceOf(const MemoryPalaceModeInfo& info) const;
    void ProcessUnlockedRoom(RoomId room);
    void TakeNextRoom();
    void ShowItems();
    void CheckCurrentRoom();
    void StartRecreation();
    void OnItemPlaced(RoomId);
    void OnRoomUnlocked(const QString& alias);

    Inject<IAsyncResolver> AsyncResolver{this};
    IAsyncResolver::CallId callId = IAsyncResolver::DefaultCallId;
    struct Run {
        MemoryPalaceModeInfo info;
        std::deque<RoomId> sequence; // the rooms still to come
        RoomId current{};
        QStringList recreatedRooms;
        std::vector<RoomId> justAddedRooms; // unlocked since the last showing: their items are still to be hidden
    } run;
};
}

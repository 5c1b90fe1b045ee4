#pragma once
#include "palace_engine/internal/mode/mode_processor.h"
#include "palace_engine/internal/mode/single_room_offer.h"

namespace palace_engine {

// Walking about, with every item in its place.
class ExplorationProcessor final : public IModeProcessor {
    void OnActivate(const MemoryPalaceModeInfo& info) override;
    void OnDeactivate() override;
    void MovePlayer(const QString& startRoomAlias);

    Inject<SingleRoomOffer> Offer{this};
};

// The recall of one room.
class SingleRoomProcessor final : public IModeProcessor {
    void OnActivate(const MemoryPalaceModeInfo& info) override;
    void OnDeactivate() override;
    void OnItemPlaced(RoomId);

    Inject<SingleRoomOffer> Offer{this};
    RoomId recalled{};
};

// The items of all open rooms at once.
class WholePalaceProcessor : public IModeProcessor {
protected:
    virtual void OnItemPlaced(RoomId room) = 0;
    void Start(const MemoryPalaceModeInfo& info, const ItemsShowingInfo& showing, bool mustBeCorrect);

    std::vector<RoomId> roomsToRecreate;

private:
    void OnDeactivate() final { EndRecall(RoomsToRecall(Rooms->Rooms())); }
};

class EntirePalaceProcessor final : public WholePalaceProcessor {
    void OnActivate(const MemoryPalaceModeInfo& info) override;
    void OnItemPlaced(RoomId room) override;
};

// Any item goes to any spot that is large enough.
class CreationProcessor final : public WholePalaceProcessor {
    bool RoomUnlockEnabled() const override { return false; }
    void OnActivate(const MemoryPalaceModeInfo& info) override;
    void OnItemPlaced(RoomId) override;
};
}

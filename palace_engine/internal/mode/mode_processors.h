#pragma once
#include "palace_engine/internal/mode/mode_processor.h"
#include "palace_engine/internal/mode/single_room_offer.h"

namespace palace_engine {

// Walking about, with every item in its place.
class ExplorationProcessor final : public IModeProcessor {
    void OnActivate(const MemoryPalaceModeInfo& info) override {
        if (info.MovePlayerOnModeSwitch) MovePlayer(info.StartRoomAlias);
        Items->SetItemsShowInfo({MarkerKind::Number});
        Captions->ShowNotes();
        Captions->SetMode(CaptionsMode::Distance, false);
        Captions->SetCaptionsEnabled(true, false);
        for (const auto room : Passages->OpenUnlockedRooms()) Items->ShowCorrectItems(room);
        Offer->EnableSingleRoomRecreation([this](RoomId room) { return CanBeRecalled(room); }, false);
    }

    void OnDeactivate() override {
        Offer->DisableSingleRoomRecreation();
        Captions->HideNotes();
    }

    void MovePlayer(const QString& startRoomAlias) {
        const auto startRoom = startRoomAlias.isEmpty() ? RoomId::None : Rooms->GetRoomByAlias(startRoomAlias);
        if (startRoom != RoomId::None)
            Passages->MovePlayerToEntrance(startRoom);
        else if (!Passages->TryMovePlayerToLastUsedDoor(Rooms->CurrentRoomId(), true))
            Passages->MovePlayerToStart();
    }

    Inject<SingleRoomOffer> Offer{this};
};

// The recall of one room.
class SingleRoomProcessor final : public IModeProcessor {
    void OnActivate(const MemoryPalaceModeInfo& info) override {
        recalled = Rooms->GetRoomByAlias(info.StartRoomAlias);
        const bool moves = info.MovePlayerOnModeSwitch || Rooms->CurrentRoomId() != recalled;
        if (moves && !Passages->TryMovePlayerToLastUsedDoor(recalled, false)) Passages->MovePlayerToEntrance(recalled);
        StartRecall({MarkerKind::Number, info.PalaceIndexingOverride.value_or(false)}, {this, &SingleRoomProcessor::OnItemPlaced}, true);
        for (const auto room : Passages->OpenUnlockedRooms())
            if (room != recalled) Items->ShowCorrectItems(room);
        ModeController->SetActiveRecreateRoom(recalled);
        Offer->EnableSingleRoomRecreation([this](RoomId room) { return room != recalled && CanBeRecalled(room); }, true);
        AskFor({recalled});
    }

    void OnDeactivate() override {
        Offer->DisableSingleRoomRecreation();
        EndRecall({std::exchange(recalled, RoomId::None)});
    }

    void OnItemPlaced(RoomId) {
        if (!Placement->RoomIsRecreatedCorrectly(recalled)) return Log.Debug("{0} is not recreated correctly!", recalled);
        EventMap->Dispatch(Events::RecreateSingleRoomComplete, Rooms->GetAlias(recalled));
    }

    Inject<SingleRoomOffer> Offer{this};
    RoomId recalled{};
};

// The items of all open rooms at once.
class WholePalaceProcessor : public IModeProcessor {
protected:
    virtual void OnItemPlaced(RoomId room) = 0;

    void Start(const MemoryPalaceModeInfo& info, const ItemsShowingInfo& showing, bool mustBeCorrect) {
        if (info.MovePlayerOnModeSwitch) Passages->MovePlayerToStart();
        StartRecall(showing, {this, &WholePalaceProcessor::OnItemPlaced}, mustBeCorrect);
        roomsToRecreate = RoomsToRecall(Passages->OpenUnlockedRooms());
        AskFor(roomsToRecreate);
    }

    std::vector<RoomId> roomsToRecreate;

private:
    void OnDeactivate() final { EndRecall(RoomsToRecall(Rooms->Rooms())); }
};

class EntirePalaceProcessor final : public WholePalaceProcessor {
    void OnActivate(const MemoryPalaceModeInfo& info) override {
        Start(info, {MarkerKind::Number, info.PalaceIndexingOverride.value_or(true)}, true);
    }

    void OnItemPlaced(RoomId room) override {
        if (!Placement->RoomIsRecreatedCorrectly(room) || std::erase(roomsToRecreate, room) == 0) return; // a room counts once
        const bool allDone = roomsToRecreate.empty();
        EventMap->Dispatch(Events::RecreateEntirePalaceRoomComplete, Rooms->GetAlias(room), allDone);
        if (allDone) EventMap->Dispatch(Events::RecreateEntirePalaceComplete);
    }
};

// Any item goes to any spot that is large enough.
class CreationProcessor final : public WholePalaceProcessor {
    bool RoomUnlockEnabled() const override { return false; }

    void OnActivate(const MemoryPalaceModeInfo& info) override {
        Start(info, {.kind = MarkerKind::Size, .ShowAccessories = false, .PlaceWithAccessories = true}, false);
    }

    void OnItemPlaced(RoomId) override {
        if (Inventory->ItemsCount() == 0) EventMap->Dispatch(Events::RecreateCreationComplete);
    }
};
}

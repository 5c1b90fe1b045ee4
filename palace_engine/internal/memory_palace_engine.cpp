/*
 * Carries out the engine calls that need a check or more than one step. The app may hold on to a
 * spot for longer than its visit lasts, so the calls that act on a spot go through Live and do
 * nothing when it returns null.
 */
#include "palace_engine/internal/memory_palace_engine.h"

namespace palace_engine {

// Takes the first room, in the order of Rooms, that can be recreated; a default vector stands in
// when there is none.
Vector3 MemoryPalaceEngine::GetFirstRoomPosition() const {
    for (const auto room : Rooms->Rooms())
        if (Modes->CanBeRecreated(room)) return Rooms->GetRoomPosition(room);
    Log.Error("No rooms to recreate!");
    return {};
}

// Gives -1 when the active room cannot be recreated.
int MemoryPalaceEngine::GetActiveRecreateRoomObservationTime() const {
    return Modes->GetSequentialModeObservationTime(Modes->GetActiveRecreateRoom());
}

QString MemoryPalaceEngine::GetSpotRoom(const IItemSpot::Ptr& spot) const {
    return spot ? Rooms->GetAlias(ItemsData->GetRoomBySpot(*spot)) : QString();
}

void MemoryPalaceEngine::TryPlaceItemToSpot(const IItemData::Ptr& item, const IItemSpot::Ptr& spot) {
    if (item && Live(spot)) Items->TryPlaceItemOnSpotAndShowDependentMarkers(item, *Live(spot), Placement->PlacedItemMustBeCorrect());
}

void MemoryPalaceEngine::CleanSpotAndUpdateInventory(const IItemSpot::Ptr& spot) {
    if (Live(spot)) Placement->CleanSpotAndUpdateInventory(*Live(spot));
}

void MemoryPalaceEngine::ForceCaptionSpot(const IItemSpot::Ptr& spot, bool state, bool immediate) {
    if (Live(spot)) Captions->SetCaptionsEnabled(*Live(spot), state, immediate);
}

void MemoryPalaceEngine::SetMarkerSelected(const IItemSpot::Ptr& spot, bool state) {
    if (Live(spot)) spot->SetMarkerSelected(state);
}

// Null for a spot of a visit that is over.
ItemSpotComponent* MemoryPalaceEngine::Live(const IItemSpot::Ptr& spot) const {
    auto* component = dynamic_cast<ItemSpotComponent*>(spot.get());
    return component && component->HasNode() && PlayerExists() ? component : nullptr;
}
}

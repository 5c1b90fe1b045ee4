/*
 * Answers questions about palaces and rooms by joining two sources: the configuration's records
 * and the user's own unlocks and notes. Lookups return pointers into the configuration, not
 * copies. Changes go to the user's data and are then announced by events, so that listeners see
 * the new state.
 */
#include "palace/catalogue/internal/memory_palaces_controller.h"
#include <algorithm>

namespace palace {
namespace {

// Linear search by one member; the first match wins and null means none. The pointer leads into
// the given vector and is good only while that stays unchanged.
template <class T, class Key> const T* findRecord(const std::vector<T>& records, Key T::*member, const Key& key) {
    const auto found = std::ranges::find(records, key, member);
    return found == records.end() ? nullptr : &*found;
}
}

const MemoryPalaceData* MemoryPalacesController::TryGetPalace(int palaceId) const {
    return findRecord(Palaces(), &MemoryPalaceData::Id, palaceId);
}

const MemoryPalaceRoom* MemoryPalacesController::TryGetRoom(int palaceId, const QString& alias) const {
    const auto* palace = TryGetPalace(palaceId);
    // An alias is searched within one palace, so two palaces may use the same one.
    return palace ? findRecord(palace->Rooms, &MemoryPalaceRoom::Alias, alias) : nullptr;
}

const MemoryPalaceRoom* MemoryPalacesController::TryGetTutorialRoom() const {
    const auto& intro = ConfigController->Config().MemoryPalaces.LessonIntro;
    const auto* room = TryGetRoom(intro.PalaceId, intro.RoomAlias);
    // A missing palace also leaves room null, so the palace is checked first to give the warning
    // that names the real cause.
    if (!TryGetPalace(intro.PalaceId))
        Log.Warn("Tutorial room palace not found. Id is: '{0}'", intro.PalaceId);
    else if (!room)
        Log.Warn("Tutorial room not found. Palace id: '{0}', room alias: '{1}'", intro.PalaceId, intro.RoomAlias);
    return room;
}

const MemoryPalaceData& MemoryPalacesController::GetCurrentPalace() const {
    const auto id = Visit->PalaceId();
    for (const auto& palace : Palaces())
        if (QString::number(palace.Id) == id) return palace;
    throw std::logic_error("Not in a palace of the catalogue");
}

const MemoryPalaceRoom& MemoryPalacesController::GetRoom(int palaceId, const QString& alias) const {
    if (const auto* room = TryGetRoom(palaceId, alias)) return *room;
    throw std::out_of_range(Format("Palace {0} has no room '{1}'", palaceId, alias).toStdString());
}

PalaceLociCount MemoryPalacesController::GetPalaceLociCount(int palaceId) const {
    PalaceLociCount count;
    const auto* palace = TryGetPalace(palaceId);
    if (!palace) return count;
    // Every room counts towards max, unlocked ones towards both. Rooms of 10 and 12 items with
    // just the first unlocked give 10 of 22. An unknown palace gives 0 of 0.
    for (const auto& room : palace->Rooms) {
        count.max += int(room.Items.size());
        if (CheckRoomUnlocked(room)) count.unlocked += int(room.Items.size());
    }
    return count;
}

const accounts::UserPalaceInfo* MemoryPalacesController::GetUserPalaceInfo(int palaceId) const {
    // Node needs loaded data, hence the check first. Until then the result is null, as it is for a
    // palace without an entry.
    return UserDataController->IsLoaded() ? findRecord(Node().Infos(), &accounts::UserPalaceInfo::PalaceId, palaceId) : nullptr;
}

bool MemoryPalacesController::CheckRoomUnlocked(const MemoryPalaceRoom& room) const {
    const auto* info = GetUserPalaceInfo(room.PalaceId);
    // With no user entry, a room counts as unlocked solely by its default.
    return room.UnlockedByDefault || (info && std::ranges::count(info->UnlockedRoomsAliases, room.Alias) > 0);
}

// A room that waits for one that does not exist waits for nothing.
const MemoryPalaceRoom* MemoryPalacesController::TryGetBlockingRoom(const MemoryPalaceRoom& room) const {
    // An id of 0 or less means that the room waits for none.
    const auto* palace = room.BlockedByRoomId > 0 ? TryGetPalace(room.PalaceId) : nullptr;
    const auto* first = palace ? findRecord(palace->Rooms, &MemoryPalaceRoom::Id, room.BlockedByRoomId) : nullptr;
    // Looks one step back: if room 3 waits for 2 and 2 for 1, the answer for 3 is room 2 while
    // that is locked, and null afterwards.
    return first && !CheckRoomUnlocked(*first) ? first : nullptr;
}

// The room is the user's before the balance is announced, so that a save on that news holds both.
void MemoryPalacesController::UnlockRoom(const MemoryPalaceRoom& room) {
    // A repeated request stops here, so the price is not taken twice and no event is sent.
    if (CheckRoomUnlocked(room)) return Log.Warn("Room '{0}' is unlocked already", room.Alias);
    // Checked before anything changes, so a failure leaves both the rooms and the balance as they
    // were.
    if (!LociController->HasEnoughLoci(room.Price()))
        return Dispatcher->Dispatch(MemoryPalacesEvent::RoomUnlockFail,
                                    RoomUnlockFailInfo{&room, RoomUnlockFailReason::NotEnoughLociCoins});
    Node().AddUnlockedRoomAlias(room.PalaceId, room.Alias);
    LociController->DeductLoci(room.Price());
    // Comes after both changes, and before the event that tells of them.
    UserDataController->Save();
    Dispatcher->Dispatch(MemoryPalacesEvent::RoomUnlocked, &room);
}

void MemoryPalacesController::UpdateLociNote(int palaceId, const QString& alias, const QString& note) {
    // Listeners hear of it only when UpdateNote returns true.
    if (Node().UpdateNote(palaceId, alias, note)) Dispatcher->Dispatch(MemoryPalacesEvent::NoteChanged, alias, note);
}

int MemoryPalacesController::GetItemNumberInPalace(const MemoryPalaceItem& item, const MemoryPalaceData& palaceData) const {
    int number = 1;
    for (const auto& room : palaceData.Rooms) {
        for (const auto& other : room.Items) {
            // Compares addresses, not contents, so an equal copy is not found. With rooms of 3 and
            // 4 items, the second item of the second room is number 5.
            if (&other == &item) return number;
            ++number;
        }
    }
    // For an item that is not in the palace this is one more than the number of items, 8 in a
    // palace of 7.
    return number;
}
}

#pragma once
#include "accounts/user_data/user_palaces.h"
#include "framework/core/event.h"
#include "records/config/memory_palace_data.h"

namespace palace {
using records::MemoryPalaceData;
using records::MemoryPalaceItem;
using records::MemoryPalaceRoom;

enum class RoomUnlockFailReason { NotEnoughLociCoins = 1 };

struct RoomUnlockFailInfo {
    const MemoryPalaceRoom* Room;
    RoomUnlockFailReason Reason;
};

struct MemoryPalacesEvent {
    inline static constexpr Event<const MemoryPalaceRoom*> RoomUnlocked{type<MemoryPalacesEvent>, "RoomUnlocked"};
    inline static constexpr Event<RoomUnlockFailInfo> RoomUnlockFail{type<MemoryPalacesEvent>, "RoomUnlockFail"};
    inline static constexpr Event<QString, QString> NoteChanged{type<MemoryPalacesEvent>, "NoteChanged"}; // an item's alias, its note
};

struct PalaceLociCount {
    int unlocked = 0, max = 0;
};

// The catalogue: the palaces that the configuration offers, and what of them is the user's. Its records last as long as the context.
class IMemoryPalacesController {
public:
    virtual ~IMemoryPalacesController() = default;
    virtual const std::vector<MemoryPalaceData>& Palaces() const = 0;
    virtual const MemoryPalaceData* TryGetPalace(int palaceId) const = 0;
    virtual const MemoryPalaceRoom* TryGetRoom(int palaceId, const QString& alias) const = 0;
    virtual const MemoryPalaceRoom* TryGetTutorialRoom() const = 0; // of the introduction; warns without one
    // These throw when there is none.
    virtual const MemoryPalaceData& GetCurrentPalace() const = 0;
    virtual const MemoryPalaceRoom& GetRoom(int palaceId, const QString& alias) const = 0;

    virtual PalaceLociCount GetPalaceLociCount(int palaceId) const = 0;
    virtual const accounts::UserPalaceInfo* GetUserPalaceInfo(int palaceId) const = 0; // may be null; good until the next change
    virtual bool CheckRoomUnlocked(const MemoryPalaceRoom& room) const = 0;
    virtual const MemoryPalaceRoom* TryGetBlockingRoom(const MemoryPalaceRoom& room) const = 0; // the locked one that comes first; or null
    virtual void UnlockRoom(const MemoryPalaceRoom& room) = 0; // for its price; ends in RoomUnlocked or RoomUnlockFail
    virtual void UpdateLociNote(int palaceId, const QString& alias, const QString& note) = 0; // a blank one removes it
    // Neither saves, nor tells.
    virtual void ClearUnlockedRoomsAliases() = 0;
    virtual void ClearNotes() = 0;
    // From 1, through all rooms. The item is the palace's own, not a copy.
    virtual int GetItemNumberInPalace(const MemoryPalaceItem& item, const MemoryPalaceData& palaceData) const = 0;
};
}

#pragma once
#include <QString>

// Scenes store these as numbers, so the values are fixed.
namespace palace_engine {

// clang-format off
enum class RoomId {
    None = 0,
    Room00 = 1000, Room01, Room02, Room03, Room04, Room05, Room06, Room07, Room08, Room09, Room10,
    Room11, Room12, Room13, Room14, Room15, Room16, Room17, Room18 = 1028, Room19 = 1019, Room20
};
enum class DoorId {
    None = 0,
    Door00 = 1000, Door01, Door02, Door03, Door04, Door05, Door06, Door07, Door08, Door09, Door10,
    Door11, Door12, Door13, Door14, Door15, Door16, Door17, Door18, Door19, Door20
};
// clang-format on
enum class ItemId { None = 0 }; // 10000 × palace + 100 × room + index; the content names them

enum class DoorSide { Left = 0, Right = 1 };
enum class DoorType { Regular = 0, ShaderPlane = 1, AnimatedModel = 2 };
enum class SpawnPointType { Initial = 0, Door = 1 };
enum class ItemSize { None = 0, S = 1, M = 2, L = 3, XL = 4 }; // a spot takes items up to its own size
enum class ItemSpotType { None = 0, Surface = 1, Wall = 2, Ceiling = 3 };
enum class HoldCancelReason { Release = 0, MoveOut = 1, NoItem = 2, Manual = 3 };
enum class ItemDeselectReason { None = 0, Manual = 1, RemovedFromInventory = 2 };
enum class CaptionsMode { None = 0, Permanent = 1, Distance = 2, Hover = 3 };
enum class MemoryPalaceMode { None = 0, Exploration = 2, SingleRoom = 4, Sequential = 8, EntirePalace = 16, Creation = 32 };

// A member's name; otherwise the number.
QString ToString(RoomId id);
QString ToString(DoorId id);
QString ToString(ItemId id);
}

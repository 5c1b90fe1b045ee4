/*
 * Turns room, door and item ids into readable names, with the plain number for a value that has no
 * name.
 */
#include "palace_engine/ids.h"
#include "engine/format.h"

namespace palace_engine {

static QString nameOfId(const char* kind, int value) {
    if (value == 0) return "None";
    return value >= 1000 && value <= 1020 ? Format("{0}{1:D2}", kind, value - 1000) : QString::number(value);
}

QString ToString(RoomId id) {
    // Room18 is 1028, so 1018 has no member and must not reach nameOfId.
    if (int(id) == 1018) return QString::number(int(id));
    return id == RoomId::Room18 ? "Room18" : nameOfId("Room", int(id));
}

QString ToString(DoorId id) { return nameOfId("Door", int(id)); }

QString ToString(ItemId id) { return id == ItemId::None ? "None" : QString::number(int(id)); }
}

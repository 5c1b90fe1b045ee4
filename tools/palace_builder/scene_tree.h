/*
 * Gives the paths of a bundle's files and declares how a scene that refers to them is made. Paths
 * are derived from aliases and positions, so whatever writes a file has to take its name from the
 * same function as the scene, or the scene points to nothing.
 */
#pragma once
#include "records/config/memory_palace_data.h"
#include "records/palace_scene/scene.h"
#include "tools/palace_builder/house.h"

namespace tools {
// The names of a bundle's files.
namespace asset {
inline const QString scene = "Palace.json", mixer = "mixer.json", shadowMesh = "shadow.mesh", shadowPicture = "shadow.png";
inline const QString music = "sounds/music.mp3", door = "sounds/door.mp3", placed = "sounds/placed.mp3", lift = "sounds/lift.mp3";
// A room "hall" and the part "light.jpg" give "rooms/hall-light.jpg".
inline QString of(const Room& room, const QString& part) { return "rooms/" + room.plan->alias + '-' + part; }
inline QString leaf(const Room& behind, int sign) { return of(behind, sign < 0 ? "door-left.mesh" : "door-right.mesh"); }
inline QString holder(const Locus& locus) { return "items/" + locus.alias + "-holder.mesh"; }
// The index is the thing's position in room.answering, so files written before that order changes
// no longer match.
inline QString answering(const Room& room, size_t index, const QString& end) {
    return of(room, "answering-" + QString::number(index) + end);
}
inline QString sound(const QString& name) { return "sounds/" + name + ".mp3"; }
// Keeps what follows the last slash: "a/b/lamp.png" becomes "items/lamp.png". Items whose
// addresses end alike share one file.
inline QString picture(const records::MemoryPalaceItem& item) { return "items/" + item.IconUrl.section('/', -1); }
}

// What the configuration says of a locus. Throws when it has none of that name in that room.
const records::MemoryPalaceItem& configured(const records::MemoryPalaceData& palace, const Room& room, const Locus& locus);

// Throws a RecordException when the house has too many rooms or when plan and configuration
// disagree on the items.
records::scene::Node sceneOf(const House& house, const Plan& plan, const records::MemoryPalaceData& palace);
}

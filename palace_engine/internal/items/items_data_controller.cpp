/*
 * Holds the items of a visit by id and works out which item stands where and under which number.
 * Initialize optionally draws a random remap within item sizes, registers the items, then walks
 * the rooms' spot trees to number them per room and across the palace. Later queries read those
 * tables, and spots that appear after the walk are added to their room by signal. Externally
 * supplied names and indices, once set, take precedence over the computed ones.
 */
#include "palace_engine/internal/items/items_data_controller.h"
#include "engine/device/chance.h"

namespace palace_engine {

void ItemsDataController::Initialize(const Components<ItemComponent>& items, const Components<RoomComponent>& rooms,
                                     bool randomizeItemsBySize) {
    Begin("Is initialized already");
    visit.items = items;
    // The remap has to exist before NumberSpots, which asks GetConfigurationItemId for the item on
    // each spot.
    if (randomizeItemsBySize) ConfigureRandomItemIds();
    for (const auto& item : items) {
        // The first item with an id wins. A later one with the same id is destroyed, or just its
        // accessory if it has one, and gets no binding.
        if (visit.itemById.emplace(item->Id(), item).second)
            visit.bindings.Add(item->OnNewSpotAppeared, {this, &ItemsDataController::OnNewSpotAppeared});
        else
            item->HasAccessory() ? item->DestroyAccessory() : item->DestroyItself();
    }
    NumberSpots(rooms);
}

void ItemsDataController::OverloadItemsInfo(const std::vector<ItemOverloadInfo>& infos) {
    // Accepted once per visit: a second call logs and changes nothing.
    if (visit.overloadInfos) return Log.Error("Overload items info is already set!");
    Log.Debug("OverloadItemsInfo.");
    // Creates an empty map, so GetSpotIndex consults the overloads from here on even if infos is
    // empty.
    visit.overloadInfos.emplace();
    for (const auto& info : infos) {
        if (const auto item = std::ranges::find(visit.items, info.alias, &ItemComponent::alias); item != visit.items.end()) {
            Log.Debug("Overload item info match: {0}. Nice!", info.alias);
            (*item)->OverloadName(info.name);
        } else {
            Log.Error("Palace doesn't have an item with the alias: {0}!", info.alias);
        }
        if (!visit.overloadInfos->emplace(info.alias, info).second)
            Log.Error("There is already an overload info for the item with the alias: {0}!", info.alias);
    }
}

int ItemsDataController::GetSpotIndex(const IItemSpot& spot, bool palaceIndexing) {
    const auto id = spot.ConfiguredItemId();
    if (visit.overloadInfos) {
        const auto alias = GetItemDataById(id)->Alias();
        if (const auto info = visit.overloadInfos->find(alias); info != visit.overloadInfos->end())
            return palaceIndexing ? info->second.indexPalace : info->second.indexRoom;
        // An alias without an overload falls through to the computed number.
        Log.Warn("Items' infos are overwritten, but there is no info about an item with the alias: {0}!", alias);
    }
    const auto roomId = GetRoomBySpot(spot);
    if (!visit.rooms.contains(roomId) || visit.rooms.at(roomId).items.empty()) return NoIndex("No info for the {0}!", roomId);
    auto& room = visit.rooms.at(roomId);
    if (!room.markerInfos.contains(id)) return NoIndex("No {0}-related info in the {1}!", id, roomId);

    // An item may stand on several spots of a room: they take its numbers in the order in which they ask.
    if (!visit.occurrences.contains(&spot)) visit.occurrences[&spot] = room.occurrencesTaken[id]++;
    const auto occurrence = visit.occurrences.at(&spot);
    const auto& infos = room.markerInfos.at(id);
    if (occurrence >= infos.size()) return NoIndex("No {0} info in the {1} under the {2} index!", id, roomId, occurrence);
    return palaceIndexing ? infos[occurrence].palaceIndex : infos[occurrence].roomIndex;
}

void ItemsDataController::ResetRoomIndices(RoomId room) {
    if (visit.rooms.contains(room)) visit.rooms.at(room).occurrencesTaken.clear();
}

ItemList ItemsDataController::GetRoomItems(RoomId room) const {
    if (visit.rooms.contains(room)) return visit.rooms.at(room).items;
    Log.Warn("No items in the {0}. Don't try to get them!", room);
    return {};
}

int ItemsDataController::GetRoomItemsCount(RoomId room) const {
    if (visit.rooms.contains(room)) return int(visit.rooms.at(room).items.size());
    Log.Warn("No items in the {0}. Don't try to get the count!", room);
    // Tells an unknown room from a known one without items, which gives 0.
    return -1;
}

RoomId ItemsDataController::GetRoomBySpot(const IItemSpot& spot) const {
    if (visit.roomBySpot.contains(&spot)) return visit.roomBySpot.at(&spot);
    Log.Error("No info about the {0}'s spot. Don't try to get it!", spot.ConfiguredItemId());
    return RoomId::None;
}

std::shared_ptr<ItemComponent> ItemsDataController::GetItemDataById(ItemId id) const {
    if (!visit.itemById.contains(id)) throw std::out_of_range(Format("ItemData not found by id: {0}", id).toStdString());
    return visit.itemById.at(id);
}

ItemId ItemsDataController::GetConfigurationItemId(const IItemSpot& spot) const {
    const auto id = spot.DefaultItemId();
    return visit.randomRemap.contains(id) ? visit.randomRemap.at(id) : id;
}

void ItemsDataController::ConfigureRandomItemIds() {
    std::map<ItemSize, std::vector<ItemId>> bySize;
    for (const auto& item : visit.items)
        if (item->IsRandomizable() && std::ranges::count(bySize[item->ItemSize()], item->Id()) == 0)
            bySize[item->ItemSize()].push_back(item->Id());
    if (bySize.contains(ItemSize::None)) throw std::out_of_range("A randomizable item has no size");
    for (const auto& [size, ids] : bySize) {
        // Pairs each id with the one at the same place in the shuffled list: 1, 2, 3 shuffled to
        // 3, 1, 2 gives 1 to 3, 2 to 1 and 3 to 2. Each id is thus used once within its size, and
        // may map to itself.
        for (std::size_t i = 0; const auto substitute : Chance::Shuffled(ids)) {
            Log.Debug("ConfigureRandomItemIds: {0} remapped to {1}", ids[i], substitute);
            visit.randomRemap[ids[i++]] = substitute;
        }
    }
}

void ItemsDataController::NumberSpots(const Components<RoomComponent>& rooms) {
    NodesByItem nodes; // the last of each: for an item in an accessory that is the accessory's spot, which has no children
    // The whole palace is mapped before any numbering, because a remapped item can stand in a
    // different room from its own node.
    for (const auto& room : rooms) {
        for (const auto& node : room->SpotsTree.Nodes) {
            nodes[node.Spot->DefaultItemId()] = &node;
            for (const auto& child : node.Children) nodes[child.Spot->DefaultItemId()] = &child;
        }
    }
    for (const auto& room : rooms) {
        // The [] creates the room's entry even if it has no spots, so later queries know the room.
        // The reference stays valid while Number fills the map, as std::map does not move its
        // elements.
        const auto& items = visit.rooms[room->roomId].items;
        for (const auto& node : room->SpotsTree.Nodes) Number(node, room->roomId, nodes);
        Log.Debug([&] {
            auto line = Format("{0}:", room->roomId);
            for (const auto& item : items) line += " | " + item->GetName();
            return line;
        });
    }
    Log.Debug("Total items: {0}", visit.itemsCount);
}

// The spots on an item follow that item, wherever it stands in this visit.
void ItemsDataController::Number(const SpotTreeNode& node, RoomId roomId, const NodesByItem& nodes) {
    if (node.Spot->IsEmpty()) return;
    const auto item = GetItemDataById(GetConfigurationItemId(*node.Spot));
    auto& room = visit.rooms[roomId];
    room.items.push_back(item);
    Log.Debug("ProcessSpot #{0}: {1}, {2}", room.markerInfos.contains(item->Id()) ? 2 : 1, node.Spot->DefaultItemId(), item->Id());
    // Taken after the push, so the room index starts at 1, like the palace index.
    room.markerInfos[item->Id()].push_back({int(room.items.size()), ++visit.itemsCount});
    visit.roomBySpot[node.Spot.get()] = roomId;
    // The children come from the item's own node, not from this spot's. Say room A's spot 1 gets
    // item 2, which carries spot 5, and room B's spot 2 gets item 1. Then item 2 is 1 in A and 1
    // in the palace, the item on spot 5 is 2 and 2, and item 1 is 1 in B and 3 in the palace.
    for (const auto& child : nodes.at(item->Id())->Children)
        if (!child.Spot->isAccessory) Number(child, roomId, nodes); // an accessory's item was counted with the spot under it
}

void ItemsDataController::OnNewSpotAppeared(RoomId room, IItemSpot* spot) {
    Log.Debug("OnNewSpotAppeared: {0}", room);
    // Without this entry GetRoomBySpot would give None for a spot outside the numbered tree, and
    // GetSpotIndex would find no number.
    visit.roomBySpot[spot] = room;
}
}

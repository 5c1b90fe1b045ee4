/*
 * Declares the tables behind item lookup and numbering, gathered in one visit struct that Dispose
 * passes to End. Numbering fills a list of index pairs per room and item, and spots claim entries
 * from it later, in the order in which they ask. Spots serve as map keys by address and are not
 * owned here.
 */
#pragma once
#include "palace_engine/internal/items/items.h"
#include "palace_engine/internal/visit_controller.h"

namespace palace_engine {

class ItemsDataController final : public VisitController, public IItemsDataController {
public:
    void Initialize(const Components<ItemComponent>& items, const Components<RoomComponent>& rooms, bool randomizeItemsBySize) override;
    void Dispose() override { End(visit); }
    void OverloadItemsInfo(const std::vector<ItemOverloadInfo>& infos) override;
    int GetSpotIndex(const IItemSpot& spot, bool palaceIndexing) override;
    void ResetRoomIndices(RoomId room) override;
    ItemList GetRoomItems(RoomId room) const override;
    int GetRoomItemsCount(RoomId room) const override;
    RoomId GetRoomBySpot(const IItemSpot& spot) const override;
    std::shared_ptr<ItemComponent> GetItemDataById(ItemId id) const override;
    ItemId GetConfigurationItemId(const IItemSpot& spot) const override;

private:
    struct MarkerInfo {
        int roomIndex, palaceIndex; // from 1
    };
    using NodesByItem = std::map<ItemId, const SpotTreeNode*>;

    template <class... Ts> int NoIndex(const Ts&... because) const {
        Log.Error(because...);
        // Computed indices start at 1, so 0 cannot be mistaken for one of them.
        return 0;
    }

    void ConfigureRandomItemIds();
    void NumberSpots(const Components<RoomComponent>& rooms);
    void Number(const SpotTreeNode& node, RoomId roomId, const NodesByItem& nodes);
    void OnNewSpotAppeared(RoomId room, IItemSpot* spot);

    struct Room {
        ItemList items;
        // One entry per spot the item stands on in this room, in the order of the tree walk.
        std::map<ItemId, std::vector<MarkerInfo>> markerInfos;
        // The next free position in the item's markerInfos; a missing key starts at 0.
        std::map<ItemId, std::size_t> occurrencesTaken;
    };
    struct Visit {
        Components<ItemComponent> items;
        std::map<ItemId, std::shared_ptr<ItemComponent>> itemById;
        std::map<RoomId, Room> rooms;
        std::map<const IItemSpot*, RoomId> roomBySpot;
        // The position a spot has claimed. ResetRoomIndices clears the counters above but not
        // these claims.
        std::map<const IItemSpot*, std::size_t> occurrences;
        std::optional<std::map<QString, ItemOverloadInfo>> overloadInfos;
        std::map<ItemId, ItemId> randomRemap; // for an item, the one that takes its spots
        int itemsCount{};
        SignalBindings bindings;
    } visit;
};
}

#pragma once
#include "framework/core/event.h"
#include "palace_engine/internal/items/item_spot_component.h"
#include "palace_engine/internal/rooms/room_components.h"

namespace palace_engine {

using ItemList = std::vector<IItemData::Ptr>;

enum class MarkerKind { None = 0, Number = 1, Size = 2 };

// How spots look in a mode.
struct ItemsShowingInfo {
    MarkerKind kind{};
    bool PalaceIndexing = false;       // numbers run through the whole palace
    bool ShowAccessories = true;       // a marker stands in its item's accessory
    bool PlaceWithAccessories = false; // an item brings its accessory along, and takes it away
};

struct ItemsEvent {
    inline static constexpr Event<ItemSpotComponent*> MarkerClicked{type<ItemsEvent>, "MarkerClicked"};
    inline static constexpr Event<ItemSpotComponent*> ItemShown{type<ItemsEvent>, "ItemShown"};
    inline static constexpr Event<ItemSpotComponent*> ItemHidden{type<ItemsEvent>, "ItemHidden"};
    inline static constexpr Event<ItemSpotComponent*> MarkerShown{type<ItemsEvent>, "MarkerShown"};
    inline static constexpr Event<ItemSpotComponent*> MarkerHidden{type<ItemsEvent>, "MarkerHidden"};
};

// Decides what each spot shows.
class IItemsController {
public:
    struct Removal {
        Components<ItemSpotComponent> spots;
        ItemList items;
    };

    virtual ~IItemsController() = default;
    virtual const std::optional<ItemsShowingInfo>& ShowingInfo() const = 0;
    virtual Components<ItemSpotComponent> SpotsWithItems() const = 0;
    virtual Components<ItemSpotComponent> SpotsWithMarkers() const = 0;
    virtual void Initialize(SpaceNode& palace, std::optional<bool> palaceIndexingOverride, const SpotMarkerTemplates& markers) = 0;
    virtual void Dispose() = 0;
    virtual void SetItemsShowInfo(ItemsShowingInfo info) = 0;
    virtual void ShowCorrectItems(RoomId room) = 0;
    virtual void ShowMarkers(RoomId room) = 0;
    virtual void HideEverything(RoomId room) = 0;
    // A refusal is an event, and changes nothing.
    virtual void TryPlaceItemOnSpotAndShowDependentMarkers(const IItemData::Ptr& item, ItemSpotComponent& spot, bool mustBeCorrect) = 0;
    virtual Removal RemoveItemFromSpot(ItemSpotComponent& spot) = 0; // and all that stands on it; a marker takes its place
};

// Which items there are, where they belong in this visit, and their numbers.
class IItemsDataController {
public:
    virtual ~IItemsDataController() = default;
    virtual void Initialize(const Components<ItemComponent>& items, const Components<RoomComponent>& rooms, bool randomizeItemsBySize) = 0;
    virtual void Dispose() = 0;
    virtual void OverloadItemsInfo(const std::vector<ItemOverloadInfo>& infos) = 0;
    virtual int GetSpotIndex(const IItemSpot& spot, bool palaceIndexing) = 0;
    virtual void ResetRoomIndices(RoomId room) = 0;
    virtual ItemList GetRoomItems(RoomId room) const = 0;
    virtual int GetRoomItemsCount(RoomId room) const = 0; // -1 for an unknown room
    virtual RoomId GetRoomBySpot(const IItemSpot& spot) const = 0;
    virtual std::shared_ptr<ItemComponent> GetItemDataById(ItemId id) const = 0; // throws for an unknown one
    virtual ItemId GetConfigurationItemId(const IItemSpot& spot) const = 0;
};

// The items that wait to be placed.
class IItemsInventoryController {
public:
    virtual ~IItemsInventoryController() = default;
    virtual const ItemList& Items() const = 0;
    int ItemsCount() const { return int(Items().size()); }
    virtual IItemData::Ptr SelectedItem() const = 0;
    virtual void AddItems(const ItemList& items, bool shuffle, bool triggerChange) = 0;
    virtual void RemoveItem(const IItemData::Ptr& item, bool triggerChange) = 0;
    virtual void RemoveAll(bool triggerChange) = 0;
    virtual void SelectItem(const IItemData::Ptr& item) = 0;
    virtual void DeselectItem(const IItemData::Ptr& item) = 0;
};

class IItemsCaptionsController {
public:
    virtual ~IItemsCaptionsController() = default;
    virtual void Initialize(std::optional<NotesInfo> notesByAlias) = 0;
    virtual void Dispose() = 0;
    virtual void SetMode(CaptionsMode mode, bool immediate) = 0;
    virtual void SetCaptionsEnabled(bool state, bool immediate) = 0;
    virtual void SetCaptionsEnabled(ItemSpotComponent& spot, bool state, bool immediate) = 0; // whatever holds for the others
    // A note's mark needs both the app's leave, which outlasts the visit, and the mode's.
    virtual void SetNotesEnabled(bool state) = 0;
    virtual void ShowNotes() = 0;
    virtual void HideNotes() = 0;
    virtual void UpdateNoteInfo(const QString& alias, bool isEmpty) = 0;
};

class IItemsMarkersHintsController {
public:
    virtual ~IItemsMarkersHintsController() = default;
    virtual void Dispose() = 0;
    virtual void SetHintsEnabled(bool state) = 0;
    virtual void SetHintsEnabled(ItemSpotComponent& spot, bool state) = 0;
    virtual void UpdateMarkerHint(ItemSpotComponent& spot) = 0;
};
}

/*
 * Puts items and markers on the spots of a room and turns what happens on those spots into events.
 * Showing a room first strips its spots, then configures and fills them, following an item's
 * dependent spots and stepping into its accessory where asked. A spot is configured on first use,
 * which also binds its signals; from then on they maintain the lists of spots with items and with
 * markers. Initialize must come first, since configuring needs the pools, and markers also need
 * the showing info.
 */
#include "palace_engine/internal/items/items_controller.h"

namespace palace_engine {

void ItemsController::Initialize(SpaceNode& palace, std::optional<bool> palaceIndexingOverride, const SpotMarkerTemplates& markers) {
    Begin("Is initialized already");
    visit.poolMarkers = SpaceNode::New(&palace, "PoolMarkers").Add<PoolMarkersComponent>();
    visit.poolCaptions = SpaceNode::New(&palace, "PoolCaptions").Add<PoolCaptionsComponent>();
    visit.palaceIndexingOverride = palaceIndexingOverride;
    visit.poolMarkers->Initialize(markers);
}

void ItemsController::SetItemsShowInfo(ItemsShowingInfo info) {
    // The override given at initialization wins: with an override of false, an info asking for
    // palace indexing is stored as false. Without an override the info's own value stays.
    info.PalaceIndexing = visit.palaceIndexingOverride.value_or(info.PalaceIndexing);
    visit.showingInfo = info;
}

void ItemsController::ShowCorrectItems(RoomId room) {
    for (const auto& spot : BareSpotsOf(room)) ShowCorrectItem(*spot);
}

void ItemsController::ShowMarkers(RoomId room) {
    // Checked before BareSpotsOf, so a refused call leaves the room as it was instead of stripped.
    if (!visit.showingInfo) return Log.Error("Marker showing info is not set. Cannot show the markers!");
    for (const auto& spot : BareSpotsOf(room)) ShowMarker(*spot);
}

void ItemsController::TryPlaceItemOnSpotAndShowDependentMarkers(const IItemData::Ptr& item, ItemSpotComponent& spot, bool mustBeCorrect) {
    // Both refusals return before the spot is touched, and the identity check comes first: an item
    // that is wrong and too big is reported as wrong.
    if (mustBeCorrect && item->Id() != spot.ConfiguredItemId())
        return Dispatcher->Dispatch(Events::WrongItemNotPlaced, item, shared(&spot));
    if (spot.ItemSize() < item->ItemSize()) return Dispatcher->Dispatch(Events::TooBigItemNotPlaced, item, shared(&spot));

    const auto data = ItemsDataController->GetItemDataById(item->Id());
    // With accessories on, target may be the spot inside the item's accessory, so the events below
    // can carry a different spot from the one passed in. value() throws if the showing info was
    // not set.
    const auto target = shared(&SpotFor(*data, spot, visit.showingInfo.value().PlaceWithAccessories));
    for (const auto& dependent : target->ShowItem(*data, true)) ShowMarker(*dependent);
    Dispatcher->Dispatch(Events::ItemPlaced, data, target);
    Dispatcher->Dispatch(Events::ItemPlacedInternal, data, target);
}

// All is noted before anything is hidden: a spot that is hidden no longer knows what stood on it.
IItemsController::Removal ItemsController::RemoveItemFromSpot(ItemSpotComponent& spot) {
    if (spot.VisibleItemId() == ItemId::None) return {};
    Removal removal{spot.DependentSpots()};
    // The spot goes in front of its dependents, so items.front() below is the item that stood on
    // it; the check above guarantees there is one. With two dependents of which one is filled,
    // spots holds three entries and items two.
    removal.spots.insert(removal.spots.begin(), shared(&spot));
    for (const auto& cleared : removal.spots)
        if (cleared->VisibleItemId() != ItemId::None)
            removal.items.push_back(ItemsDataController->GetItemDataById(cleared->VisibleItemId()));

    const bool withAccessory = visit.showingInfo.value().PlaceWithAccessories && removal.items.front()->HasAccessory();
    // An item in an accessory stands on an inner spot, so the marker has to return to the parent,
    // where the accessory was put.
    auto& freed = withAccessory && spot.ParentSpot() ? *spot.ParentSpot() : spot;
    freed.ShowMarker(MarkerText(freed));
    return removal;
}

// The room's own spots that are meant for an item, showing nothing.
Components<ItemSpotComponent> ItemsController::BareSpotsOf(RoomId room) {
    ItemsDataController->ResetRoomIndices(room);
    auto spots = RoomsController->GetInitialRoomSpots(room);
    std::erase_if(spots, [](const auto& spot) { return spot->IsEmpty(); });
    for (const auto& spot : spots) {
        // Configuring comes before hiding, so the bindings already exist when the spot's hidden
        // signals fire and the lists can drop it.
        TryConfigureSpot(*spot, false);
        spot->HideEverything();
    }
    return spots;
}

void ItemsController::ShowCorrectItem(ItemSpotComponent& spot) {
    if (spot.IsEmpty()) return;
    const auto item = ItemOf(spot);
    // Recurses through the spots that the shown item brings along. Those have not passed the
    // filter in BareSpotsOf, hence the IsEmpty check above.
    for (const auto& dependent : SpotFor(*item, spot, true).ShowItem(*item, false)) ShowCorrectItem(*dependent);
}

void ItemsController::ShowMarker(ItemSpotComponent& spot) {
    if (spot.IsEmpty()) return;
    auto& target = SpotFor(*ItemOf(spot), spot, visit.showingInfo->ShowAccessories);
    target.ShowMarker(MarkerText(target));
}

QString ItemsController::MarkerText(const ItemSpotComponent& spot) {
    const auto& info = *visit.showingInfo;
    if (info.kind == MarkerKind::Number) return QString::number(ItemsDataController->GetSpotIndex(spot, info.PalaceIndexing));
    if (info.kind == MarkerKind::Size) return Format("{0}", spot.ItemSize());
    throw std::out_of_range("kind");
}

std::shared_ptr<ItemComponent> ItemsController::ItemOf(ItemSpotComponent& spot) {
    // Must precede the read of ConfiguredItemId, as the id is handed to the spot by Configure.
    TryConfigureSpot(spot, false);
    return ItemsDataController->GetItemDataById(spot.ConfiguredItemId());
}

// The spot itself, or the one in the item's accessory, which it then shows.
ItemSpotComponent& ItemsController::SpotFor(ItemComponent& item, ItemSpotComponent& spot, bool withAccessory) {
    if (!withAccessory || !item.HasAccessory()) return spot;
    auto& inner = spot.ShowAccessory(item);
    // The remap was already applied when the item was chosen. With 1 remapped to 2 and 2 to 3, a
    // spot for 1 gets item 2; remapping its inner spot, whose default is 2, would wrongly ask for
    // 3.
    TryConfigureSpot(inner, true);
    return inner;
}

void ItemsController::TryConfigureSpot(ItemSpotComponent& spot, bool forceDefaultItemId) {
    // Keeps the signals below from being bound twice, which would repeat entries in the lists and
    // events to listeners.
    if (spot.IsConfigured()) return;
    spot.Configure(*visit.poolMarkers, *visit.poolCaptions, *PlayerController->CurrentPlayerInstance(),
                   forceDefaultItemId ? spot.DefaultItemId() : ItemsDataController->GetConfigurationItemId(spot));
    Mirror(spot, spot.OnMarkerShown, spot.OnMarkerHidden, visit.withMarkers);
    Mirror(spot, spot.OnItemShown, spot.OnItemHidden, visit.withItems);
    Announce(spot, spot.OnMarkerClick, ItemsEvent::MarkerClicked);
    Announce(spot, spot.OnMarkerShown, ItemsEvent::MarkerShown);
    Announce(spot, spot.OnMarkerHidden, ItemsEvent::MarkerHidden);
    Announce(spot, spot.OnItemShown, ItemsEvent::ItemShown);
    Announce(spot, spot.OnItemHidden, ItemsEvent::ItemHidden);
    Announce(spot, spot.OnItemHover, Events::ItemHover);
    Announce(spot, spot.OnItemHoverOut, Events::ItemHoverOut);
    Announce(spot, spot.OnItemHoldStart, Events::ItemHoldStart);
    Announce(spot, spot.OnItemHolding, Events::ItemHolding);
    Announce(spot, spot.OnItemHoldCancelled, Events::ItemHoldCancelled);
}

void ItemsController::Mirror(ItemSpotComponent& spot, Signal<>& shown, Signal<>& hidden, Components<ItemSpotComponent>& spots) {
    // Both lambdas capture the spot and the list by reference, so these must outlive the bindings.
    // push_back does not look for duplicates, while std::erase removes every matching entry.
    visit.bindings.Add(shown, {this, [&] { spots.push_back(shared(&spot)); }});
    visit.bindings.Add(hidden, {this, [&] { std::erase(spots, shared(&spot)); }});
}

void ItemsController::Announce(ItemSpotComponent& spot, Signal<>& signal, const Event<ItemSpotComponent*>& event) {
    visit.bindings.Add(signal, {this, [&, this] { Dispatcher->Dispatch(event, &spot); }});
}
}

#pragma once
#include "framework/core/event_dispatcher.h"
#include "palace_engine/internal/items/items.h"
#include "palace_engine/internal/player/player.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "palace_engine/internal/visit_controller.h"
#include "palace_engine/memory_palace_engine_event.h"

namespace palace_engine {

class ItemsController final : public VisitController, public IItemsController {
public:
    const std::optional<ItemsShowingInfo>& ShowingInfo() const override { return visit.showingInfo; }
    Components<ItemSpotComponent> SpotsWithItems() const override { return visit.withItems; }
    Components<ItemSpotComponent> SpotsWithMarkers() const override { return visit.withMarkers; }

    void Initialize(SpaceNode& palace, std::optional<bool> palaceIndexingOverride, const SpotMarkerTemplates& markers) override {
        Begin("Is initialized already");
        visit.poolMarkers = SpaceNode::New(&palace, "PoolMarkers").Add<PoolMarkersComponent>();
        visit.poolCaptions = SpaceNode::New(&palace, "PoolCaptions").Add<PoolCaptionsComponent>();
        visit.palaceIndexingOverride = palaceIndexingOverride;
        visit.poolMarkers->Initialize(markers);
    }

    void Dispose() override { End(visit); }

    void SetItemsShowInfo(ItemsShowingInfo info) override {
        info.PalaceIndexing = visit.palaceIndexingOverride.value_or(info.PalaceIndexing);
        visit.showingInfo = info;
    }

    void ShowCorrectItems(RoomId room) override {
        for (const auto& spot : BareSpotsOf(room)) ShowCorrectItem(*spot);
    }

    void ShowMarkers(RoomId room) override {
        if (!visit.showingInfo) return Log.Error("Marker showing info is not set. Cannot show the markers!");
        for (const auto& spot : BareSpotsOf(room)) ShowMarker(*spot);
    }

    void HideEverything(RoomId room) override { BareSpotsOf(room); }

    void TryPlaceItemOnSpotAndShowDependentMarkers(const IItemData::Ptr& item, ItemSpotComponent& spot, bool mustBeCorrect) override {
        if (mustBeCorrect && item->Id() != spot.ConfiguredItemId())
            return Dispatcher->Dispatch(Events::WrongItemNotPlaced, item, shared(&spot));
        if (spot.ItemSize() < item->ItemSize()) return Dispatcher->Dispatch(Events::TooBigItemNotPlaced, item, shared(&spot));

        const auto data = ItemsDataController->GetItemDataById(item->Id());
        const auto target = shared(&SpotFor(*data, spot, visit.showingInfo.value().PlaceWithAccessories));
        for (const auto& dependent : target->ShowItem(*data, true)) ShowMarker(*dependent);
        Dispatcher->Dispatch(Events::ItemPlaced, data, target);
        Dispatcher->Dispatch(Events::ItemPlacedInternal, data, target);
    }

    // All is noted before anything is hidden: a spot that is hidden no longer knows what stood on it.
    Removal RemoveItemFromSpot(ItemSpotComponent& spot) override {
        if (spot.VisibleItemId() == ItemId::None) return {};
        Removal removal{spot.DependentSpots()};
        removal.spots.insert(removal.spots.begin(), shared(&spot));
        for (const auto& cleared : removal.spots)
            if (cleared->VisibleItemId() != ItemId::None)
                removal.items.push_back(ItemsDataController->GetItemDataById(cleared->VisibleItemId()));

        const bool withAccessory = visit.showingInfo.value().PlaceWithAccessories && removal.items.front()->HasAccessory();
        auto& freed = withAccessory && spot.ParentSpot() ? *spot.ParentSpot() : spot;
        freed.ShowMarker(MarkerText(freed));
        return removal;
    }

private:
    using Events = MemoryPalaceEngineEvent;

    // The room's own spots that are meant for an item, showing nothing.
    Components<ItemSpotComponent> BareSpotsOf(RoomId room) {
        ItemsDataController->ResetRoomIndices(room);
        auto spots = RoomsController->GetInitialRoomSpots(room);
        std::erase_if(spots, [](const auto& spot) { return spot->IsEmpty(); });
        for (const auto& spot : spots) {
            TryConfigureSpot(*spot, false);
            spot->HideEverything();
        }
        return spots;
    }

    void ShowCorrectItem(ItemSpotComponent& spot) {
        if (spot.IsEmpty()) return;
        const auto item = ItemOf(spot);
        for (const auto& dependent : SpotFor(*item, spot, true).ShowItem(*item, false)) ShowCorrectItem(*dependent);
    }

    void ShowMarker(ItemSpotComponent& spot) {
        if (spot.IsEmpty()) return;
        auto& target = SpotFor(*ItemOf(spot), spot, visit.showingInfo->ShowAccessories);
        target.ShowMarker(MarkerText(target));
    }

    QString MarkerText(const ItemSpotComponent& spot) {
        const auto& info = *visit.showingInfo;
        if (info.kind == MarkerKind::Number) return QString::number(ItemsDataController->GetSpotIndex(spot, info.PalaceIndexing));
        if (info.kind == MarkerKind::Size) return Format("{0}", spot.ItemSize());
        throw std::out_of_range("kind");
    }

    std::shared_ptr<ItemComponent> ItemOf(ItemSpotComponent& spot) {
        TryConfigureSpot(spot, false);
        return ItemsDataController->GetItemDataById(spot.ConfiguredItemId());
    }

    // The spot itself, or the one in the item's accessory, which it then shows.
    ItemSpotComponent& SpotFor(ItemComponent& item, ItemSpotComponent& spot, bool withAccessory) {
        if (!withAccessory || !item.HasAccessory()) return spot;
        auto& inner = spot.ShowAccessory(item);
        TryConfigureSpot(inner, true);
        return inner;
    }

    void TryConfigureSpot(ItemSpotComponent& spot, bool forceDefaultItemId) {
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

    void Mirror(ItemSpotComponent& spot, Signal<>& shown, Signal<>& hidden, Components<ItemSpotComponent>& spots) {
        visit.bindings.Add(shown, {this, [&] { spots.push_back(shared(&spot)); }});
        visit.bindings.Add(hidden, {this, [&] { std::erase(spots, shared(&spot)); }});
    }

    void Announce(ItemSpotComponent& spot, Signal<>& signal, const Event<ItemSpotComponent*>& event) {
        visit.bindings.Add(signal, {this, [&, this] { Dispatcher->Dispatch(event, &spot); }});
    }

    template <class... Ts> void Announce(ItemSpotComponent& spot, Signal<Ts...>& signal, const Event<IItemSpot::Ptr, Ts...>& event) {
        visit.bindings.Add(signal, {this, [&, this](Arg<Ts>... values) { Dispatcher->Dispatch(event, shared(&spot), values...); }});
    }

    Inject<IEventDispatcher> Dispatcher{this};
    Inject<IItemsDataController> ItemsDataController{this};
    Inject<IRoomsController> RoomsController{this};
    Inject<IPlayerController> PlayerController{this};
    struct Visit {
        std::optional<ItemsShowingInfo> showingInfo;
        std::optional<bool> palaceIndexingOverride;
        std::shared_ptr<PoolMarkersComponent> poolMarkers;
        std::shared_ptr<PoolCaptionsComponent> poolCaptions;
        Components<ItemSpotComponent> withItems, withMarkers;
        SignalBindings bindings;
    } visit;
};
}

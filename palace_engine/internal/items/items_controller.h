/*
 * Declares the controller that owns the showing info, the marker and caption pools and the lists
 * of spots currently showing something. Those lists are not edited by the show and hide methods
 * directly but follow the spots' own signals. All of it lives in one visit struct, which Dispose
 * passes to End.
 */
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
    /* Returned by value, so a caller can loop over the result while captions, items or markers
       change and the signals edit the list underneath. */
    Components<ItemSpotComponent> SpotsWithItems() const override { return visit.withItems; }
    Components<ItemSpotComponent> SpotsWithMarkers() const override { return visit.withMarkers; }
    void Initialize(SpaceNode& palace, std::optional<bool> palaceIndexingOverride, const SpotMarkerTemplates& markers) override;
    void Dispose() override { End(visit); }
    void SetItemsShowInfo(ItemsShowingInfo info) override;
    void ShowCorrectItems(RoomId room) override;
    void ShowMarkers(RoomId room) override;
    /* Stripping is a side effect of BareSpotsOf; the returned spots are not needed here. */
    void HideEverything(RoomId room) override { BareSpotsOf(room); }
    void TryPlaceItemOnSpotAndShowDependentMarkers(const IItemData::Ptr& item, ItemSpotComponent& spot, bool mustBeCorrect) override;
    Removal RemoveItemFromSpot(ItemSpotComponent& spot) override;

private:
    using Events = MemoryPalaceEngineEvent;

    Components<ItemSpotComponent> BareSpotsOf(RoomId room);
    void ShowCorrectItem(ItemSpotComponent& spot);
    void ShowMarker(ItemSpotComponent& spot);
    QString MarkerText(const ItemSpotComponent& spot);
    std::shared_ptr<ItemComponent> ItemOf(ItemSpotComponent& spot);
    ItemSpotComponent& SpotFor(ItemComponent& item, ItemSpotComponent& spot, bool withAccessory);
    void TryConfigureSpot(ItemSpotComponent& spot, bool forceDefaultItemId);
    void Mirror(ItemSpotComponent& spot, Signal<>& shown, Signal<>& hidden, Components<ItemSpotComponent>& spots);
    /* Takes the internal events, which carry a raw component pointer. The template below serves
       the public ones, which carry a shared pointer to the interface plus the signal's own values. */
    void Announce(ItemSpotComponent& spot, Signal<>& signal, const Event<ItemSpotComponent*>& event);

    template <class... Ts> void Announce(ItemSpotComponent& spot, Signal<Ts...>& signal, const Event<IItemSpot::Ptr, Ts...>& event) {
        /* The event is captured by reference too, so it must outlive the binding; a temporary
           passed here would dangle. */
        visit.bindings.Add(signal, {this, [&, this](Arg<Ts>... values) { Dispatcher->Dispatch(event, shared(&spot), values...); }});
    }

    Inject<IEventDispatcher> Dispatcher{this};
    Inject<IItemsDataController> ItemsDataController{this};
    Inject<IRoomsController> RoomsController{this};
    Inject<IPlayerController> PlayerController{this};
    struct Visit {
        /* Empty until SetItemsShowInfo is called. ShowMarkers logs and returns then, whereas
           placing or removing an item throws through value(). */
        std::optional<ItemsShowingInfo> showingInfo;
        std::optional<bool> palaceIndexingOverride;
        std::shared_ptr<PoolMarkersComponent> poolMarkers;
        std::shared_ptr<PoolCaptionsComponent> poolCaptions;
        Components<ItemSpotComponent> withItems, withMarkers;
        /* Declared last, so it is destroyed first with the struct, before the lists its lambdas
           refer to. */
        SignalBindings bindings;
    } visit;
};
}

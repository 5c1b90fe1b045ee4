#pragma once
#include "palace_engine/internal/items/captions.h"
#include "palace_engine/internal/items/item_component.h"
#include "palace_engine/internal/items/markers.h"
#include "palace_engine/internal/player/player_component.h"

namespace palace_engine {

// A place for an item. It shows one thing at a time: an item, an accessory that holds it, a marker, or nothing. The items
// controller tells it which.
class ItemSpotComponent final : public SpaceBehaviour, public IItemSpot {
public:
    ItemSpotComponent();
    ItemId originalItem{};
    palace_engine::ItemSize itemSize{};
    ItemSpotType spotType{};
    bool isAccessory = false;

    const QString& SpotId() const override { return spotId; }
    palace_engine::ItemSize ItemSize() const override { return itemSize; }
    ItemId DefaultItemId() const override { return originalItem; }
    ItemId ConfiguredItemId() const override { return configuredItemId; }
    ItemId VisibleItemId() const override { return item ? item->Id() : ItemId::None; }
    ItemSpotComponent* ParentSpot() const { return Node().Parent()->Above<ItemSpotComponent>(); } // whose item or accessory holds it
    Components<ItemSpotComponent> DependentSpots() const; // all in its item, and in what stands on those
    QString ToString() const;

    bool IsConfigured() const { return poolMarkers; }
    void Configure(PoolMarkersComponent& markers, PoolCaptionsComponent& captions, PlayerComponent& player, ItemId itemId);

    Components<ItemSpotComponent> ShowItem(ItemComponent& data, bool isPlaced); // gives the spots in it
    ItemSpotComponent& ShowAccessory(ItemComponent& data);                      // gives the spot for the item
    void ShowMarker(const QString& text);
    void HideEverything();

    void SetMarkerSelected(bool selected) override;
    void SetMarkerHintVisible(bool visible);
    void SetMarkerHintScale(Vector3 playerPosition);
    void EnableCaption(const QString& text, const CaptionShowingData& data);
    void DisableCaption(bool immediate);
    void CancelItemHold() override;

    Signal<> OnItemHover, OnItemHoverOut, OnItemShown, OnItemHidden, OnItemHoldStart;
    Signal<double> OnItemHolding;
    Signal<double, HoldCancelReason> OnItemHoldCancelled;
    Signal<> OnMarkerClick, OnMarkerShown, OnMarkerHidden, OnCaptionClick;

private:
    void OnDestroy() override;
    void OnHover(SpaceNode* object, bool isOver);
    template <class... Ts> void Pass(SignalBindings& bindings, Signal<Ts...>& from, Signal<Ts...>& to) {
        bindings.Add(from, {this, [&to](Arg<Ts>... values) { to(values...); }});
    }

    QString spotId;
    ItemId configuredItemId{};
    PoolMarkersComponent* poolMarkers = nullptr;
    PoolCaptionsComponent* poolCaptions = nullptr;
    ItemComponent* item = nullptr;
    SpaceNode* accessory = nullptr;
    ItemSpotMarkerComponent* marker = nullptr;
    ItemCaptionComponent* caption = nullptr;
    SignalBindings ofPlayer, ofShown, ofCaption;
    bool trackCaptionHover = false;
};
}

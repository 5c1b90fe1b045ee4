/*
 * Switches a spot between an item, an accessory, a marker and nothing, and passes on the signals
 * of what it shows. Configure must come first, since markers and captions are drawn from the pools
 * it stores. Each Show method begins with HideEverything, which clears the spot and what depends
 * on it. The bindings are kept in three groups because the player, the shown thing and the caption
 * end at different times.
 */
#include "palace_engine/internal/items/item_spot_component.h"
#include <QUuid>

namespace palace_engine {

ItemSpotComponent::ItemSpotComponent() : spotId(QUuid::createUuid().toString(QUuid::WithoutBraces)) {}

QString ItemSpotComponent::ToString() const { return Format("{0} {1}", spotId, spotType); }

void ItemSpotComponent::Configure(PoolMarkersComponent& markers, PoolCaptionsComponent& captions, PlayerComponent& player, ItemId itemId) {
    // A second call would bind the hover signals twice.
    if (IsConfigured()) throw std::logic_error("Already configured");
    Wake(); // it may be in a room that is switched off, and must still have its last moment
    poolMarkers = &markers;
    poolCaptions = &captions;
    configuredItemId = itemId;
    ofPlayer.Add(player.OnObjectHover, {this, [this](SpaceNode* object) { OnHover(object, true); }});
    ofPlayer.Add(player.OnObjectHoverOut, {this, [this](SpaceNode* object) { OnHover(object, false); }});
}

// Only lets go of bindings and pointers; no hidden signals are sent.
void ItemSpotComponent::OnDestroy() {
    for (auto* bindings : {&ofPlayer, &ofShown, &ofCaption}) bindings->RemoveAll();
    item = nullptr;
    accessory = nullptr;
    marker = nullptr;
    caption = nullptr;
}

Components<ItemSpotComponent> ItemSpotComponent::DependentSpots() const {
    return item ? componentsBelow<ItemSpotComponent>(item->Node()) : Components<ItemSpotComponent>();
}

Components<ItemSpotComponent> ItemSpotComponent::ShowItem(ItemComponent& data, bool isPlaced) {
    HideEverything();
    item = &data.GetInstanceItem(Node());
    // Bound before the item is active, so no hold is missed.
    Pass(ofShown, item->OnHoldStart, OnItemHoldStart);
    Pass(ofShown, item->OnHolding, OnItemHolding);
    Pass(ofShown, item->OnHoldCancelled, OnItemHoldCancelled);
    item->Node().SetActive(true);
    if (isPlaced) {
        item->PlayItemPlacedSound();
        item->PlayItemPlacedAnimation();
    }
    OnItemShown();
    return DependentSpots();
}

ItemSpotComponent& ItemSpotComponent::ShowAccessory(ItemComponent& data) {
    HideEverything();
    accessory = &data.GetInstanceAccessory(Node());
    accessory->SetActive(true);
    // The accessory only carries the item; the caller shows the item on this inner spot.
    auto* inner = accessory->FirstBelow<ItemSpotComponent>();
    if (!inner) throw std::runtime_error(Format("The accessory of {0} has no spot", data.Alias()).toStdString());
    return *inner;
}

void ItemSpotComponent::ShowMarker(const QString& text) {
    HideEverything();
    marker = &poolMarkers->GetInstance(spotType, Node());
    Pass(ofShown, marker->OnClick(), OnMarkerClick);
    marker->SetText(text);
    // A marker from the pool may still be selected from its last use.
    marker->SetSelected(false);
    OnMarkerShown();
}

void ItemSpotComponent::HideEverything() {
    // Must run while item is still set, as DependentSpots finds nothing without it.
    for (const auto& spot : DependentSpots()) spot->HideEverything();
    if (auto* holder = std::exchange(accessory, nullptr)) {
        // An accessory's spot is not among the dependent ones, so it is cleared here, before its
        // holder goes.
        if (auto* inner = holder->FirstBelow<ItemSpotComponent>()) inner->HideEverything();
        holder->SetActive(false);
    }
    DisableCaption(true);
    // The pointer is empty before OnItemHidden is sent, so handlers already read None from
    // VisibleItemId.
    if (auto* shown = std::exchange(item, nullptr)) {
        shown->Node().SetActive(false); // which ends a hold
        OnItemHidden();
    }
    if (auto* shown = std::exchange(marker, nullptr)) {
        shown->Node().SetActive(false);
        OnMarkerHidden();
    }
    // Comes last so that the end of a hold, caused by switching the item off, still reaches
    // OnItemHoldCancelled.
    ofShown.RemoveAll();
}

void ItemSpotComponent::SetMarkerSelected(bool selected) {
    if (marker) marker->SetSelected(selected);
}

void ItemSpotComponent::SetMarkerHintVisible(bool visible) {
    if (marker) marker->SetHint(visible);
}

void ItemSpotComponent::SetMarkerHintScale(Vector3 playerPosition) {
    if (marker) marker->SetHintScale(playerPosition);
}

void ItemSpotComponent::EnableCaption(const QString& text, const CaptionShowingData& data) {
    if (!item) return;
    DisableCaption(true);
    caption = &poolCaptions->GetInstance();
    caption->Node().SetPosition(item->GetCaptionPosition());
    caption->Configure(text, data);
    Pass(ofCaption, caption->OnClick(), OnCaptionClick);
    trackCaptionHover = data.Mode == CaptionsMode::Hover;
}

void ItemSpotComponent::DisableCaption(bool immediate) {
    // Unbound first: a caption that is still shrinking passes on no more clicks.
    ofCaption.RemoveAll();
    if (caption) std::exchange(caption, nullptr)->Dismiss(immediate);
}

void ItemSpotComponent::CancelItemHold() {
    if (item) item->CancelHold(HoldCancelReason::Manual);
}

void ItemSpotComponent::OnHover(SpaceNode* object, bool isOver) {
    // The player reports every object it hovers over, so others are filtered out here.
    if (!item || object != &item->Node()) return;
    isOver ? OnItemHover() : OnItemHoverOut();
    if (caption && trackCaptionHover) caption->SetCaptionEnable(isOver, false);
}
}

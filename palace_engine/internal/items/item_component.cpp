/*
 * Hands out reusable instances of items and accessories, turns pointer events into a hold, and
 * plays sounds on touch. A valid press starts the hold and asks for frames; Update then reports
 * the time held. Release, moving off, disabling and a call from outside all end it through
 * CancelHold.
 */
#include "palace_engine/internal/items/item_component.h"
#include "palace_engine/internal/items/item_spot_component.h"
#include "palace_engine/internal/rooms/room_components.h"
#include "palace_engine/internal/scene/clicks.h"

namespace palace_engine {

// The original comes first in the list, so copies are made only when it and all earlier copies are
// in use or gone. The caller must activate the node before the next call, or it is handed out
// again.
SpaceNode& Instances::Take(SpaceNode& parent) {
    for (const auto& instance : all) {
        if (auto* node = instance.Get(); node && !node->IsActiveSelf()) {
            node->MoveTo(parent);
            return *node;
        }
    }
    return *all.emplace_back(&makeCopy(parent)).Get();
}

SpaceNode& ItemComponent::Instance(Instances& of, SpaceNode& parent) {
    auto& node = of.Take(parent);
    node.localPosition = {};
    node.localRotation = of.Rotation();
    const auto* room = node.Above<RoomComponent>();
    for (auto* spot : node.Below<ItemSpotComponent>()) {
        // A reused instance may still hold what stood on its spots before.
        for (auto* child : spot->Node().Children()) child->SetActive(false);
        OnNewSpotAppeared(room ? room->roomId : RoomId::None, spot);
    }
    return node;
}

void ItemComponent::PlayItemPlacedSound() {
    if (audioSourceItemPlaced) audioSourceItemPlaced->Play();
}

void ItemComponent::PlayItemPlacedAnimation() {
    if (animationComponent) animationComponent->Play();
}

void ItemComponent::DestroyAccessory() {
    if (auto* node = accessories ? accessories->Original() : nullptr) node->Destroy();
}

Vector3 ItemComponent::GetCaptionPosition() const {
    const auto* collider = captionHeightIgnoresCollider ? nullptr : Node().Get<Collider>();
    const auto box = collider ? collider->GetBox().value_or(Collider::Box()) : Collider::Box();
    // The top of the box goes to world space first, so captionHeight is added straight up even for
    // a tilted item.
    return Node().ToWorld(box.center + Vector3{0, box.size.y / 2, 0}) + Vector3{0, captionHeight, 0} + extraOffset;
}

void ItemComponent::OnAwake() {
    if (auto* collider = Node().Get<Collider>()) collider->OnPointer.Add({this, &ItemComponent::OnPointer});
}

void ItemComponent::OnPointer(const PointerEvent& event) {
    if (event.type == PointerEventType::Up) CancelHold(HoldCancelReason::Release);
    if (event.type == PointerEventType::Drag && lastHoldData) lastHoldData = event;
    // A second press during a hold does not restart it.
    if (event.type == PointerEventType::Down && !lastHoldData && RaycastUtil::CheckClickValidity(event, *Node().Get<Collider>()))
        StartHold(event);
}

void ItemComponent::StartHold(const PointerEvent& press) {
    lastHoldData = press;
    holdDuration = 0;
    // The override here is empty, so this call to the base is what asks for frames; CancelHold
    // drops them.
    UpdatedComponent::OnEnable();
    OnHoldStart();
}

void ItemComponent::Update(double seconds) {
    if (!lastHoldData) return;
    holdDuration += seconds;
    // Tested each frame, as the view or the item can move under a still finger.
    if (!RaycastUtil::CheckPhysicsHitValidity(*lastHoldData, *Node().Get<Collider>())) return CancelHold(HoldCancelReason::MoveOut);
    OnHolding(holdDuration);
}

void ItemComponent::CancelHold(HoldCancelReason reason) {
    frames.RemoveAll();
    // Cleared before the signal, so a handler that cancels again gets no second report. Without a
    // hold nothing is sent.
    if (std::exchange(lastHoldData, std::nullopt)) OnHoldCancelled(holdDuration, reason);
}

void ItemSoundComponent::OnAwake() {
    if (auto* trigger = Node().Get<Collider>()) trigger->OnTriggerEnter.Add({this, &ItemSoundComponent::OnContact});
}

void ItemSoundComponent::OnContact(CharacterBody*) {
    if (source->IsPlaying() || (animationObject && animationObject->IsPlaying()) || clips.empty()) return;
    // With three clips the order is 0, 1, 2, 0; the check above keeps the divisor from being zero.
    source->Play(clips[lastClipIndex++ % clips.size()]);
    if (animationObject) animationObject->Play();
}
}

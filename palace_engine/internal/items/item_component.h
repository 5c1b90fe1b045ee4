#pragma once
#include "engine/sound/audio_source.h"
#include "engine/space/space_pointer.h"
#include "palace_engine/internal/animation/animations.h"
#include "palace_engine/item.h"

namespace palace_engine {

using NodeTemplate = std::function<SpaceNode&(SpaceNode& parent)>; // builds a piece of a scene once more

// A piece of the scene and the copies made of it so far. One that is inactive is free.
class Instances {
public:
    Instances(SpaceNode& original, NodeTemplate copy) : all{&original}, makeCopy(std::move(copy)), rotation(original.localRotation) {}
    SpaceNode* Original() const { return all.front().Get(); }
    Quaternion Rotation() const { return rotation; } // the scene's
    SpaceNode& Take(SpaceNode& parent);              // still inactive

private:
    std::vector<NodeRef> all;
    NodeTemplate makeCopy;
    Quaternion rotation;
};

// An item in the scene: describes it, hands out its instances, and reports a finger that is held on it.
class ItemComponent final : public UpdatedComponent, public IItemData {
public:
    ItemId id{};
    QString alias, itemName;
    palace_engine::ItemSize size{};
    bool isRandomizable = true;
    Image iconSprite;
    std::optional<Instances> items, accessories; // an accessory is a stand or holder with a spot for the item
    std::shared_ptr<AudioSource> audioSourceItemPlaced;
    std::shared_ptr<KeyframeAnimation> animationComponent;
    double captionHeight = 0.2;
    Vector3 extraOffset;
    bool captionHeightIgnoresCollider = false;

    ItemId Id() const override { return id; }
    const QString& Alias() const override { return alias; }
    palace_engine::ItemSize ItemSize() const override { return size; }
    const Image& IconSprite() const override { return iconSprite; }
    bool HasAccessory() const override { return accessories.has_value(); }
    bool IsRandomizable() const override { return isRandomizable; }
    QString GetName() const override { return overloadName.isEmpty() ? itemName : overloadName; }
    void OverloadName(const QString& name) { overloadName = name; }

    // At the parent's origin, turned as in the scene, with bare spots, and not yet active.
    ItemComponent& GetInstanceItem(SpaceNode& parent) { return *Instance(items.value(), parent).Get<ItemComponent>(); }
    SpaceNode& GetInstanceAccessory(SpaceNode& parent) { return Instance(accessories.value(), parent); }
    Signal<RoomId, IItemSpot*> OnNewSpotAppeared;

    void PlayItemPlacedSound();
    void PlayItemPlacedAnimation();
    void DestroyItself() { Node().Destroy(); }
    void DestroyAccessory(); // and so what stands in it
    Vector3 GetCaptionPosition() const;

    Signal<> OnHoldStart;
    Signal<double> OnHolding; // seconds held
    Signal<double, HoldCancelReason> OnHoldCancelled;
    void CancelHold(HoldCancelReason reason);

private:
    void OnAwake() override;
    void OnDisable() override { CancelHold(HoldCancelReason::NoItem); }
    void OnEnable() override {} // only a hold needs frames
    void Update(double seconds) override;
    void OnPointer(const PointerEvent& event);
    void StartHold(const PointerEvent& press);
    SpaceNode& Instance(Instances& of, SpaceNode& parent);

    QString overloadName;
    std::optional<PointerEvent> lastHoldData; // while it is held
    double holdDuration = 0;
};

// Plays its clips in turn, one for each touch of the player.
class ItemSoundComponent final : public SpaceBehaviour {
public:
    std::shared_ptr<AudioSource> source;
    std::vector<AudioClip> clips;
    std::shared_ptr<KeyframeAnimation> animationObject;

private:
    void OnAwake() override;
    void OnContact(CharacterBody*);
    std::size_t lastClipIndex = 0;
};
}

#pragma once
#include "palace_engine/internal/scene/clicks.h"
#include "palace_engine/internal/scene/text_label.h"
#include "palace_engine/memory_palace_info.h"

namespace palace_engine {

// What a spot shows while it waits for an item: a circle with a label, and a hint that helps to find it from afar.
class ItemSpotMarkerComponent final : public UpdatedComponent {
public:
    // Also makes the collider of `touched` clickable.
    static std::shared_ptr<ItemSpotMarkerComponent> AddTo(SpaceNode& node, SpaceNode& touched, bool facesPlayer);

    std::shared_ptr<TextLabel> label;
    NodeRef circleSprite, objectHint;
    Color colorDefault, colorSelected;

    Signal<>& OnClick() { return clickable->OnClick; }
    void SetText(const QString& text) { label->SetText(text); }
    void SetSelected(bool selected);
    void SetHint(bool visible) { objectHint.Get()->SetActive(visible); }
    void SetHintScale(Vector3 playerPosition);

private:
    void Update(double) override;
    std::shared_ptr<ClickableObjectComponent> clickable;
    bool facesPlayer = false;
};

// A marker is in use while it is active.
class PoolMarkersComponent final : public SpaceBehaviour {
public:
    void Initialize(const SpotMarkerTemplates& overload);
    ItemSpotMarkerComponent& GetInstance(ItemSpotType type, SpaceNode& parent); // active, at the parent's origin

private:
    struct Kind {
        SpotMarkerTemplate make;
        Components<ItemSpotMarkerComponent> markers;
    };
    ItemSpotMarkerComponent& Grow(Kind& kind);
    std::map<ItemSpotType, Kind> kinds;
};
}

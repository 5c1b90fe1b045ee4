/*
 * Builds the markers that stand at item spots and lends them out from a pool. Initialize picks a
 * template for each spot type, the caller's or the built-in one, and Grow runs it to stock that
 * type ahead of time. GetInstance then hands out a marker whose node is inactive, or grows the
 * stock when all are in use. The active flag of the node is the whole bookkeeping, so deactivating
 * a marker's node is what returns it to the pool.
 */
#include "palace_engine/internal/items/markers.h"
#include "records/palace_scene/scene.h"

namespace palace_engine {

// The app's own marker, with the middle of its circle there in its spot's space.
static SpotMarkerTemplate ownMarkerAt(Vector3 middle) {
    return [middle](SpaceNode& parent) -> SpaceNode& {
        constexpr double diameter = 0.34;
        const auto gold = Color::FromRgb(0xFFC247);
        auto& node = SpaceNode::New(&parent, "Marker");
        node.SetActive(false);

        // What is touched turns with the circle, so that it covers no more than the eye sees of it.
        auto& circle = SpaceNode::New(&node, "Circle");
        circle.localPosition = middle;
        circle.look = Cards::Ring(diameter, Color::FromRgb(0x4A2FD0, 0.92));
        auto collider = circle.Add<Collider>();
        collider->layer = records::scene::MarkerLayer;
        collider->isTrigger = collider->moves = true;
        collider->SetBox({{}, {diameter, diameter, 0.02}});
        auto& label = SpaceNode::New(&circle, "Label");
        label.localPosition.z = 0.015;
        auto& hint = SpaceNode::New(&circle, "Hint");
        hint.localPosition.y = diameter / 2;
        hint.SetActive(false);
        auto& arrow = SpaceNode::New(&hint, "Arrow");
        // Counted from the hint, which sits on the rim: 0.17 + 0.11 puts the arrow 0.28 above the
        // middle of the circle.
        arrow.localPosition.y = 0.11;
        arrow.look = Cards::Arrow(0.18);
        arrow.look.tint = gold;

        auto marker = ItemSpotMarkerComponent::AddTo(node, circle, true);
        marker->label = label.Add<TextLabel>();
        marker->label->style = {.height = 0.24, .maxWidth = 0.23};
        marker->circleSprite = &circle;
        marker->objectHint = &hint;
        marker->colorSelected = gold;
        return node;
    };
}

std::shared_ptr<ItemSpotMarkerComponent> ItemSpotMarkerComponent::AddTo(SpaceNode& node, SpaceNode& touched, bool facesPlayer) {
    auto marker = node.Add<ItemSpotMarkerComponent>();
    marker->clickable = touched.Add<ClickableObjectComponent>();
    marker->facesPlayer = facesPlayer;
    return marker;
}

void ItemSpotMarkerComponent::SetSelected(bool selected) {
    label->Node().look.tint = circleSprite.Get()->look.tint = selected ? colorSelected : colorDefault;
}

void ItemSpotMarkerComponent::SetHintScale(Vector3 playerPosition) {
    constexpr double MinHintScaleFactor = 1, MaxHintScaleFactor = 3, MinScaleDistance = 2, MaxScaleDistance = 7;
    // Runs from 0 at a distance of 2 to 1 at a distance of 7, and the clamp below holds it there
    // beyond: at 4.5 the share is 0.5 and the hint gets scale 2.
    const double share = (Node().Position().DistanceTo(playerPosition) - MinScaleDistance) / (MaxScaleDistance - MinScaleDistance);
    objectHint.Get()->localScale = Vector3{1, 1, 1} * std::lerp(MinHintScaleFactor, MaxHintScaleFactor, std::clamp(share, 0., 1.));
}

void ItemSpotMarkerComponent::Update(double) {
    // In the app's own marker the label and the hint turn along, as they are children of the
    // circle.
    if (const auto camera = cameraPosition(); camera && facesPlayer) circleSprite.Get()->TurnTo(*camera);
}

void PoolMarkersComponent::Initialize(const SpotMarkerTemplates& overload) {
    constexpr struct {
        ItemSpotType type;
        int initialCount;
        Vector3 middle;
    } itemSpotsInfo[] = {
        {ItemSpotType::Wall, 8, {0, 0.22, 0.1}}, {ItemSpotType::Surface, 32, {0, 0.22, 0}}, {ItemSpotType::Ceiling, 8, {0, 0.18, 0}}};
    for (const auto& [type, initialCount, middle] : itemSpotsInfo) {
        auto& kind = kinds[type];
        // An entry that is present but empty counts as no overload.
        kind.make = overload.contains(type) && overload.at(type) ? overload.at(type) : ownMarkerAt(middle);
        for (int i = 0; i < initialCount; ++i) Grow(kind);
    }
}

ItemSpotMarkerComponent& PoolMarkersComponent::Grow(Kind& kind) {
    auto& node = kind.make(Node());
    // A template may leave its node active, which would make the new marker look taken.
    node.SetActive(false);
    if (!node.Get<ItemSpotMarkerComponent>()) throw std::runtime_error("The template of a marker makes none");
    return *kind.markers.emplace_back(shared(node.Get<ItemSpotMarkerComponent>()));
}

ItemSpotMarkerComponent& PoolMarkersComponent::GetInstance(ItemSpotType type, SpaceNode& parent) {
    // Throws std::out_of_range for a type that Initialize has not stocked.
    auto& kind = kinds.at(type);
    const auto free = std::ranges::find_if(kind.markers, [](const auto& marker) { return !marker->Node().IsActiveSelf(); });
    auto& marker = free == kind.markers.end() ? Grow(kind) : **free;
    marker.Node().MoveTo(parent);
    // Drops whatever offset the node came with, so that the marker sits at the new parent's origin
    // before it is activated.
    marker.Node().localPosition = {};
    marker.Node().localRotation = {};
    marker.Node().SetActive(true);
    return marker;
}
}

/*
 * Builds, shows and places the captions that float at items. Showing and hiding both run through
 * SetCaptionEnable and end in OnScaled, which settles what is active; after a dismissal it also
 * switches off the root node, and the pool takes that as free. Each frame a caption places itself
 * before the camera and adds its lift. The pool works out that lift so that captions do not cover
 * each other.
 */
#include "palace_engine/internal/items/captions.h"
#include <numbers>
#include <span>
#include "records/palace_scene/scene.h"

namespace palace_engine {

// The root stays active while the caption below it is hidden, so that Update can still check the
// distance.
ItemCaptionComponent& ItemCaptionComponent::New(SpaceNode& parent) {
    auto& node = SpaceNode::New(&parent, "ItemCaption");
    node.SetActive(false);
    auto made = node.Add<ItemCaptionComponent>();
    made->caption = &SpaceNode::New(&node, "Caption");
    made->label = &SpaceNode::New(made->caption, "Label");
    made->mark = &SpaceNode::New(made->caption, "Note");
    auto collider = made->caption->Add<Collider>();
    collider->layer = records::scene::MarkerLayer;
    collider->isTrigger = collider->moves = true;
    made->caption->Add<ClickableObjectComponent>();
    made->SetCaptionEnable(false, true);
    return *made;
}

void ItemCaptionComponent::Configure(const QString& text, const CaptionShowingData& data) {
    constexpr double markSize = 0.14, markGap = 0.015, depth = 0.04, fingerRoom = 0.06;
    const auto plate = Color::FromRgb(0x1E1A3C), written = Color::FromRgb(0x12A56B);
    label->look = Cards::Text(text, {.height = 0.125, .maxWidth = 1.1, .plate = plate});
    mark->SetActive(data.NoteIsEmpty.has_value());
    if (data.NoteIsEmpty) {
        mark->SetName(*data.NoteIsEmpty ? "EmptyNote" : "FilledNote");
        mark->look = Cards::Icon("pencil-simple", markSize, *data.NoteIsEmpty ? plate : written);
    }
    // A label 0.5 wide with a mark gives 0.655 in all: the label moves to -0.0775, the mark to
    // 0.2575, and 0.015 stays free between them.
    const double markRoom = data.NoteIsEmpty ? markSize + markGap : 0, width = label->look.size.width() + markRoom;
    label->localPosition.x = -markRoom / 2;
    mark->localPosition.x = (width - markSize) / 2;
    // Size() reads this box, so the room for the finger also keeps captions apart.
    caption->Get<Collider>()->SetBox({{}, {width, label->look.size.height() + fingerRoom, depth}});

    activateByDistance = data.Mode == CaptionsMode::Distance;
    // A reused caption still carries its last dismissal, and OnScaled would switch it off again.
    isDismissed = false;
    lift = 0;
    // In the other modes it starts hidden: Update shows it by distance, or the spot on hover.
    SetCaptionEnable(data.Mode == CaptionsMode::None || data.Mode == CaptionsMode::Permanent, data.Immediate);
}

void ItemCaptionComponent::SetCaptionEnable(bool state, bool immediate) {
    scaling.Kill();
    isShown = state;
    const Vector3 scale{1, state ? 1. : 0., 1};
    if (state) caption->SetActive(true);
    // With nothing to animate OnScaled must still run, or dismissing a hidden caption would never
    // free it.
    if (immediate || caption->localScale == scale) {
        caption->localScale = scale;
        return OnScaled();
    }
    scaling = caption->ScaleTo(scale, state ? AppearAnimationDuration : DisappearAnimationDuration);
    scaling.Ease(state ? QEasingCurve::OutElastic : QEasingCurve::InBack).OnComplete([this] { OnScaled(); });
}

void ItemCaptionComponent::Dismiss(bool immediate) {
    // Otherwise Update could show it again before it is free.
    activateByDistance = false;
    isDismissed = true;
    SetCaptionEnable(false, immediate);
}

void ItemCaptionComponent::OnScaled() {
    caption->SetActive(isShown);
    if (isDismissed) Node().SetActive(false);
}

void ItemCaptionComponent::OnDisable() {
    UpdatedComponent::OnDisable();
    scaling.Kill();
}

void ItemCaptionComponent::Update(double) {
    const auto camera = cameraPosition();
    if (!camera) return;
    // Waits for a running tween, so a player at the edge of the range does not cut it short. It
    // stands before the check below because it is what wakes a hidden caption.
    if (activateByDistance && !scaling.IsActive())
        if (const bool isNear = camera->DistanceTo(Node().Position()) < CheckDistance; isNear != isShown) SetCaptionEnable(isNear, false);
    if (!caption->IsActiveSelf()) return;
    Node().localScale = Vector3{1, 1, 1} * ScaleFrom(*camera);
    caption->SetPosition(Place(*camera) + Vector3{0, lift, 0});
    caption->TurnTo(*camera);
}

// Neither huge from near nor tiny from afar.
double ItemCaptionComponent::ScaleFrom(Vector3 camera) const {
    constexpr double plainDistance = 2.8;
    // The root grows with the square root of the distance: 0.5 at 0.7 m, 1 at 2.8 m. The limits
    // hold below 0.448 m and beyond 6.3 m.
    return std::clamp(std::sqrt(camera.DistanceTo(Node().Position()) / plainDistance), 0.4, 1.5);
}

// A little towards the eye, clear of the walls and shelves around its item.
Vector3 ItemCaptionComponent::Place(Vector3 camera) const {
    constexpr double lead = 0.45;
    const auto way = camera - Node().Position();
    // At 1 m it comes 0.25 m closer; from 1.8 m on, the full 0.45 m.
    return Node().Position() + way.Normalized() * std::min(lead, way.Length() / 4);
}

QSizeF ItemCaptionComponent::Size() const {
    // Leaves out the caption's own scale, so it counts at full height while it still opens.
    const auto size = caption->Get<Collider>()->GetBox()->size * Node().localScale;
    return {size.x, size.y};
}

// As the eye sees them: in degrees around it, the nearest first. Each takes the free height that is nearest to its own.
void PoolCaptionsComponent::Update(double seconds) {
    constexpr double farthest = 0.7, settling = 8; // metres; a second's share
    const auto camera = cameraPosition();
    if (!camera) return;
    struct Seen {
        ItemCaptionComponent* caption;
        double distance, azimuth, height, halfWidth, halfHeight; // heights are at 1 m from the eye
        bool Meets(const Seen& other, double at) const {
            // The remainder joins the ends of the circle: 3.1 and -3.1 are about 0.08 apart, not
            // 6.2. The small tolerance lets captions touch, as the candidate heights below make
            // them do.
            return std::abs(std::remainder(azimuth - other.azimuth, 2 * std::numbers::pi)) < halfWidth + other.halfWidth &&
                   std::abs(at - other.height) < halfHeight + other.halfHeight - 1e-6;
        }
    };
    std::vector<Seen> all;
    for (const auto* node : Node().Children()) {
        auto* caption = node->Get<ItemCaptionComponent>();
        if (!caption->IsShown()) continue;
        const auto way = caption->Place(*camera) - *camera;
        // The lower limit keeps the divisions finite for a caption right above or below the eye.
        const double distance = std::max(std::hypot(way.x, way.z), 0.1);
        all.push_back({caption, distance, std::atan2(way.x, way.z), way.y / distance, std::atan(caption->Size().width() / 2 / distance),
                       caption->Size().height() / 2 / distance});
    }
    std::ranges::sort(all, {}, &Seen::distance);
    for (auto seen = all.begin(); seen != all.end(); ++seen) {
        // These have their final heights already, so the farther caption always gives way.
        const std::span nearer(all.begin(), seen);
        const auto isFree = [&](double height) {
            return std::ranges::none_of(nearer, [&](auto& other) { return seen->Meets(other, height); });
        };
        // Between two that are as good it stays where it is.
        const double now = seen->caption->lift / seen->distance;
        // If no height is free within reach, best stays 0 and the overlap is accepted.
        double best = 0, least = std::numeric_limits<double>::max();
        const auto consider = [&](double way) {
            // With now at 0.2, a way of 0.2 costs 0.2 and one of -0.2 costs 0.4, so it does not
            // hop from side to side.
            const double cost = std::abs(way) + std::abs(way - now) / 2;
            if (cost < least && std::abs(way) * seen->distance <= farthest && isFree(seen->height + way)) best = way, least = cost;
        };
        consider(0);
        // The nearest free height is its own or one that just touches a nearer caption from above
        // or below.
        for (const auto& other : nearer)
            for (const int side : {1, -1}) consider(other.height + side * (other.halfHeight + seen->halfHeight) - seen->height);
        seen->height += best;
        // Turns the height at 1 m back into metres. A frame of 0.02 s covers 16% of what is left;
        // the limit of 1 keeps frames over 0.125 s from overshooting.
        seen->caption->lift += (best * seen->distance - seen->caption->lift) * std::min(1., settling * seconds);
    }
}

ItemCaptionComponent& PoolCaptionsComponent::GetInstance() {
    const auto free = std::ranges::find(Node().Children(), false, &SpaceNode::IsActiveSelf);
    auto& caption = free == Node().Children().end() ? ItemCaptionComponent::New(Node()) : *(*free)->Get<ItemCaptionComponent>();
    // Marks it as taken, so the next call cannot hand out the same one.
    caption.Node().SetActive(true);
    return caption;
}
}

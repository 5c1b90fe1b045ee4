#include "palace_engine/internal/items/captions.h"
#include "records/palace_scene/scene.h"

namespace palace_engine {

ItemCaptionComponent& ItemCaptionComponent::New(SpaceNode& parent) {
    auto& node = SpaceNode::New(&parent, "ItemCaption");
    node.SetActive(false);
    auto made = node.Add<ItemCaptionComponent>();
    made->caption = &SpaceNode::New(&node, "Caption");
    made->label = &SpaceNode::New(made->caption, "Label");
    made->mark = &SpaceNode::New(made->caption, "Note");
    auto collider = made->caption->Add<Collider>();
    collider->layer = records::scene::InteractableLayer;
    collider->isTrigger = collider->moves = true;
    made->caption->Add<ClickableObjectComponent>();
    made->SetCaptionEnable(false, true);
    return *made;
}

void ItemCaptionComponent::Configure(const QString& text, const CaptionShowingData& data) {
    constexpr double markSize = 0.14, markGap = 0.015, depth = 0.04, fingerRoom = 0.06;
    const auto plate = Color::FromRgb(0x1E1A3C, 0.86), written = Color::FromRgb(0x12A56B);
    label->look = Cards::Text(text, {.height = 0.125, .maxWidth = 1.1, .plate = plate});
    mark->SetActive(data.NoteIsEmpty.has_value());
    if (data.NoteIsEmpty) {
        mark->SetName(*data.NoteIsEmpty ? "EmptyNote" : "FilledNote");
        mark->look = Cards::Icon("pencil-simple", markSize, *data.NoteIsEmpty ? plate : written);
    }
    const double markRoom = data.NoteIsEmpty ? markSize + markGap : 0, width = label->look.size.width() + markRoom;
    label->localPosition.x = -markRoom / 2;
    mark->localPosition.x = (width - markSize) / 2;
    caption->Get<Collider>()->SetBox({{}, {width, label->look.size.height() + fingerRoom, depth}});

    activateByDistance = data.Mode == CaptionsMode::Distance;
    isDismissed = false;
    SetCaptionEnable(data.Mode == CaptionsMode::None || data.Mode == CaptionsMode::Permanent, data.Immediate);
}

void ItemCaptionComponent::SetCaptionEnable(bool state, bool immediate) {
    scaling.Kill();
    isShown = state;
    const Vector3 scale{1, state ? 1. : 0., 1};
    if (state) caption->SetActive(true);
    if (immediate || caption->localScale == scale) {
        caption->localScale = scale;
        return OnScaled();
    }
    scaling = caption->ScaleTo(scale, state ? AppearAnimationDuration : DisappearAnimationDuration);
    scaling.Ease(state ? QEasingCurve::OutElastic : QEasingCurve::InBack).OnComplete([this] { OnScaled(); });
}

void ItemCaptionComponent::Dismiss(bool immediate) {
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
    if (activateByDistance && !scaling.IsActive())
        if (const bool isNear = camera->DistanceTo(Node().Position()) < CheckDistance; isNear != isShown) SetCaptionEnable(isNear, false);
    if (caption->IsActiveSelf()) Face(*camera);
}

// It floats a little towards the eye, clear of the walls and shelves around its item, and is neither huge from near nor tiny from afar.
void ItemCaptionComponent::Face(Vector3 camera) {
    constexpr double lead = 0.45, plainDistance = 2.8;
    const auto way = camera - Node().Position();
    Node().localScale = Vector3{1, 1, 1} * std::clamp(std::sqrt(way.Length() / plainDistance), 0.4, 1.5);
    caption->SetPosition(Node().Position() + way.Normalized() * std::min(lead, way.Length() / 4));
    caption->TurnTo(camera);
}

ItemCaptionComponent& PoolCaptionsComponent::GetInstance() {
    const auto free = std::ranges::find(Node().Children(), false, &SpaceNode::IsActiveSelf);
    auto& caption = free == Node().Children().end() ? ItemCaptionComponent::New(Node()) : *(*free)->Get<ItemCaptionComponent>();
    caption.Node().SetActive(true);
    return caption;
}
}

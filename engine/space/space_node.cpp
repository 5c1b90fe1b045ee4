/*
 * Works out world placement by walking up the tree at each call. Nothing is cached, so a changed
 * local value counts at once for what is below, and the world setters only store local values.
 */
#include "engine/space/space_node.h"
#include "engine/scene/tree_links.h"

struct SpaceNode::Links final : TreeLinks<SpaceNode> {};

SpaceNode::SpaceNode(std::unique_ptr<Links> l) : SceneNode(*l), links(std::move(l)) { links->self = this; }

SpaceNode::~SpaceNode() { links->DeleteChildren(); }

SpaceNode& SpaceNode::New(SpaceNode* parent, const QString& name) {
    auto* node = new SpaceNode(std::make_unique<Links>());
    node->SetName(name);
    node->links->Join(parent);
    return *node;
}

void SpaceNode::SetName(const QString& name) { links->name = name; }

SpaceNode* SpaceNode::Parent() const { return links->parent; }

const std::vector<SpaceNode*>& SpaceNode::Children() const { return links->children; }

void SpaceNode::MoveTo(SpaceNode& parent) {
    if (&parent == Parent()) return;
    // The walk starts at the new parent itself, so a node is refused as its own parent too, and
    // before the tree is changed.
    for (auto* above = &parent; above; above = above->Parent())
        if (above == this) throw std::logic_error(Name().toStdString() + " cannot be moved into itself");
    // FollowActivity needs the state from before the move, so it is read while the old parent is
    // still there.
    const bool was = IsActive();
    links->Detach();
    links->Join(&parent);
    FollowActivity(was);
}

Vector3 SpaceNode::ToWorld(Vector3 local) const {
    for (auto* node = this; node; node = node->Parent()) local = node->localPosition + node->localRotation * (node->localScale * local);
    return local;
}

Vector3 SpaceNode::Position() const { return Parent() ? Parent()->ToWorld(localPosition) : localPosition; }

Quaternion SpaceNode::Rotation() const { return Parent() ? Parent()->Rotation() * localRotation : localRotation; }

Vector3 SpaceNode::Scale() const { return Parent() ? Parent()->Scale() * localScale : localScale; }

void SpaceNode::SetPosition(Vector3 to) {
    localPosition = to;
    if (!Parent()) return;
    // A parent scaled to 0 on an axis cannot be undone there; the local value becomes 0 instead of
    // infinite.
    auto inverse = [](double factor) { return factor == 0 ? 0 : 1 / factor; };
    const auto scale = Parent()->Scale();
    // Takes off position, rotation and scale, the reverse of ToWorld: under a parent at x = 1
    // scaled by 2, going to 5 gives (5 - 1) * 0.5 = 2.
    localPosition =
        Parent()->Rotation().Inverse() * (to - Parent()->Position()) * Vector3{inverse(scale.x), inverse(scale.y), inverse(scale.z)};
}

void SpaceNode::SetRotation(Quaternion to) { localRotation = Parent() ? Parent()->Rotation().Inverse() * to : to; }

// The height difference is struck out: from the origin, (3, 5, 4) is faced as (3, 0, 4).
void SpaceNode::TurnTo(Vector3 point) { SetRotation(Quaternion::Facing((point - Position()) * Vector3{1, 0, 1})); }

Tween SpaceNode::MoveLocal(Vector3 to, double seconds) {
    return Tween::To(
        *this, seconds, [this] { return localPosition; }, [this](Vector3 v) { localPosition = v; }, to);
}

Tween SpaceNode::RotateLocal(Quaternion to, double seconds) {
    return Tween::Run(*this, seconds, [this, to, from = localRotation](double share) { localRotation = from.Towards(to, share); });
}

Tween SpaceNode::ScaleTo(Vector3 to, double seconds) {
    return Tween::To(
        *this, seconds, [this] { return localScale; }, [this](Vector3 v) { localScale = v; }, to);
}

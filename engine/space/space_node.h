#pragma once
#include "engine/scene/scene_node.h"
#include "engine/scene/tween.h"
#include "engine/space/look.h"
#include "engine/space/vector.h"

// A node with a place. Local values are in its parent's space, the others in the world's.
class SpaceNode final : public SceneNode {
public:
    // It goes with its parent, or by Destroy(). One without a parent is not active: a tree is built so, and then moved in.
    static SpaceNode& New(SpaceNode* parent, const QString& name);
    void SetName(const QString& name);
    SpaceNode* Parent() const;
    const std::vector<SpaceNode*>& Children() const;
    void MoveTo(SpaceNode& parent); // as its last child, with the same local values

    Vector3 localPosition, localScale{1, 1, 1};
    Quaternion localRotation;
    Vector3 Position() const;
    Quaternion Rotation() const;
    Vector3 Scale() const;
    void SetPosition(Vector3 to);
    void SetRotation(Quaternion to);
    Vector3 ToWorld(Vector3 local) const;
    void TurnTo(Vector3 point); // about the vertical axis only
    Tween MoveLocal(Vector3 to, double seconds);
    Tween RotateLocal(Quaternion to, double seconds);
    Tween ScaleTo(Vector3 to, double seconds);

    Look look; // shown while it is active

    // The behaviours on it and below it, parents first. Only the flags below it count: it may be inactive itself.
    template <class B> std::vector<B*> Below() const {
        auto all = GetAll<B>();
        for (auto* child : Children())
            if (child->IsActiveSelf())
                for (auto* found : child->Below<B>()) all.push_back(found);
        return all;
    }
    template <class B> B* FirstBelow() const {
        const auto all = Below<B>();
        return all.empty() ? nullptr : all.front();
    }
    // The nearest on it or above it, active or not.
    template <class B> B* Above() const {
        for (auto* node = this; node; node = node->Parent())
            if (auto* found = node->Get<B>()) return found;
        return nullptr;
    }

private:
    struct Links;
    explicit SpaceNode(std::unique_ptr<Links> links);
    ~SpaceNode() override;
    std::unique_ptr<Links> links;
};

// A behaviour of a node with a place.
class SpaceBehaviour : public Behaviour {
public:
    SpaceNode& Node() const { return static_cast<SpaceNode&>(Behaviour::Node()); }

private:
    bool KeepsNames() const override { return false; }
};

#pragma once
#include "engine/space/physics.h"
#include "engine/space/space.h"
#include "palace_engine/ids.h"

namespace palace_engine {

inline const QString playerTag = "Player";

// A node that may have gone.
class NodeRef {
public:
    NodeRef(SpaceNode* n = nullptr) : node(n ? n->Weak() : std::weak_ptr<SceneNode>()) {}
    SpaceNode* Get() const { return static_cast<SpaceNode*>(node.lock().get()); }

private:
    std::weak_ptr<SceneNode> node;
};

template <class C> using Components = std::vector<std::shared_ptr<C>>;

template <class C> std::shared_ptr<C> shared(C* component) {
    return component ? std::shared_ptr<C>(component->shared_from_this(), component) : nullptr;
}

template <class C> Components<C> componentsBelow(const SpaceNode& node) {
    Components<C> all;
    for (auto* found : node.Below<C>()) all.push_back(shared(found));
    return all;
}

// Tells when the player comes into the trigger on a node, and when it leaves.
inline void followPlayerIn(SceneNode& node, const Callback<>& onEnter, const Callback<>& onExit) {
    auto* trigger = node.Get<Collider>();
    if (!trigger) throw std::runtime_error("Collider not found");
    auto ofPlayer = [trigger](const Callback<>& call) -> Callback<CharacterBody*> {
        return {trigger, [call](CharacterBody* body) {
                    if (body->tag == playerTag) call();
                }};
    };
    trigger->OnTriggerEnter.Add(ofPlayer(onEnter));
    trigger->OnTriggerExit.Add(ofPlayer(onExit));
}

// A component that has work in every frame while it is enabled.
class UpdatedComponent : public SpaceBehaviour {
protected:
    virtual void Update(double seconds) = 0;
    void OnEnable() override;
    void OnDisable() override { frames.RemoveAll(); }
    SignalBindings frames;
};

std::optional<Vector3> cameraPosition();
}

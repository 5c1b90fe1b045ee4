/*
 * Keeps the behaviours of a node in step with whether the node is active, which depends on its
 * ancestors too. Activate and Deactivate go down the tree and call the behaviours' hooks through
 * Stage::Guard; first starts are only queued on the stage. Destroy disables and detaches the node
 * at once and queues it in leaving, while Teardown gives the behaviours their last calls.
 */
#include "engine/scene_node.h"
#include "engine/stage.h"

Behaviour::~Behaviour() = default;
void Behaviour::OnAwake() {}
void Behaviour::OnEnable() {}
void Behaviour::OnStart() {}
void Behaviour::OnDisable() {}
void Behaviour::OnDestroy() {}

SceneNode::~SceneNode() = default;
// Climbs until a node that is on stage; a tree whose root is not on stage is inactive, whatever
// its flags.
bool SceneNode::IsActive() const {
    for (auto* n = this;; n = n->Parent()) {
        if (!n->activeSelf || n->destroying || n->building) return false;
        if (n->onStage) return true;
        if (!n->Parent()) return false;
    }
}
void SceneNode::SetActive(bool on) {
    if (activeSelf == on) return;
    // Read before the flag changes, since afterwards a node being switched off no longer counts as
    // active.
    bool was = IsActive();
    activeSelf = on;
    body.ShowActive(on);
    if (on && IsActive())
        Activate();
    else if (was)
        Deactivate();
}
void SceneNode::Attach(std::shared_ptr<Behaviour> b) {
    b->node = this;
    behaviours.push_back(std::move(b));
    if (IsActive()) Activate();
}
// May run again on an active node, as Attach does: behaviours already enabled are passed over. One
// whose OnAwake failed is never enabled.
void SceneNode::Activate() {
    for (std::size_t i = 0; i < behaviours.size() && IsActive(); ++i) { // one may attach another
        auto b = behaviours[i];
        if (!std::exchange(b->awake, true)) b->failed = !Stage::Guard("awake", [&] { b->OnAwake(); });
        if (b->failed || !IsActive() || std::exchange(b->enabled, true)) continue;
        Stage::Guard("enable", [&] { b->OnEnable(); });
        if (!b->started) Stage::Now().starts.push_back(std::static_pointer_cast<Behaviour>(b->shared_from_this()));
    }
    for (auto* c : Children())
        if (c->activeSelf && IsActive()) c->Activate();
}
void SceneNode::Deactivate() {
    // A copy, as a hook may change the list.
    for (auto& b : std::vector(behaviours))
        if (std::exchange(b->enabled, false)) Stage::Guard("disable", [&] { b->OnDisable(); });
    if (Stage::IsThere()) Stage::Now().tweens.Kill(*this, true);
    for (auto* c : Children())
        if (c->activeSelf) c->Deactivate();
}
void SceneNode::Destroy() {
    if (destroying) return;
    bool was = IsActive();
    if (was) Deactivate();
    destroying = true;
    body.Detach();
    Stage::Now().leaving.push_back(this);
}
// Children go first. A behaviour that never awoke gets no OnDestroy, and node is cleared last, so
// the hooks can still reach it.
void SceneNode::Teardown() noexcept {
    for (auto* c : Children()) c->Teardown();
    for (auto& b : std::exchange(behaviours, {})) {
        if (std::exchange(b->enabled, false)) Stage::Guard("disable", [&] { b->OnDisable(); });
        if (b->awake) Stage::Guard("destroy", [&] { b->OnDestroy(); });
        if (Stage::IsThere()) Stage::Now().routines.StopAll(*b);
        b->node = nullptr;
    }
}

// Returns the first match, nearer levels before deeper ones within a branch, while count goes up
// for every match. A child with behaviours can be found itself, but nothing below it is searched.
SceneNode* SceneNode::Find(const QString& name, int& count) const {
    SceneNode* found = nullptr;
    std::vector<SceneNode*> next;
    for (auto* c : Children()) {
        if (c->Name() == name && ++count && !found) found = c;
        if (c->behaviours.empty()) next.push_back(c);
    }
    for (auto* c : next)
        if (auto* deeper = c->Find(name, count); deeper && !found) found = deeper;
    return found;
}
SceneNode* SceneNode::Find(const QString& name) const {
    int count = 0;
    return Find(name, count);
}

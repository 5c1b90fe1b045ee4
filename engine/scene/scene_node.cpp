/*
 * Turns changes of a node's activity into moments for its behaviours. SetActive, Attach and
 * Destroy lead to Enable and Disable, whose flags make repeated calls do nothing. Destroy
 * disables, detaches and puts the node on the stage's leaving list; Teardown later brings the
 * destroy moments. Callbacks may change the tree, so behaviour lists are copied before their
 * callbacks run.
 */
#include "engine/scene/scene_node.h"
#include <algorithm>
#include "engine/scene/stage.h"

Behaviour::~Behaviour() = default;
void Behaviour::OnAwake() {}
void Behaviour::OnEnable() {}
void Behaviour::OnStart() {}
void Behaviour::OnDisable() {}
void Behaviour::OnDestroy() {}

bool Behaviour::Wake() {
    if (std::exchange(awake, true)) return !failed;
    Pin pin(*this);
    busy = true;
    failed = !Stage::Guard("awake", [&] { OnAwake(); });
    EndBusy();
    return !failed;
}

void Behaviour::EndBusy() {
    busy = false;
    // An enable asked for during OnAwake or OnDisable runs here; after a failed awake, Wake
    // returns false and stops it.
    if (std::exchange(enableWaits, false)) Enable();
}

void Behaviour::Enable() {
    if (busy) {
        enableWaits = true;
        return;
    }
    // Wake comes first, since OnAwake may remove the behaviour or switch its node off; `enabled`
    // is set last, when all else holds.
    if (!Wake() || !node || !node->IsActive() || std::exchange(enabled, true)) return;
    Pin pin(*this);
    Stage::Guard("enable", [&] { OnEnable(); });
    // Being enabled twice before the start queues it twice; `started` lets it start once.
    if (!started) Stage::Now().starts.push_back(std::static_pointer_cast<Behaviour>(shared_from_this()));
}

void Behaviour::Disable() {
    if (!std::exchange(enabled, false)) return;
    Stage::Now().routines.StopAll(*this);
    Pin pin(*this);
    busy = true;
    Stage::Guard("disable", [&] { OnDisable(); });
    EndBusy();
}

SceneNode::~SceneNode() = default;

bool SceneNode::IsActive() const {
    for (auto* n = this; n; n = n->Parent()) {
        if (!n->activeSelf || n->destroying || n->building) return false;
        if (n->onStage) return true;
    }
    return false;
}

void SceneNode::SetActive(bool on) {
    if (activeSelf == on) return;
    // Read before the flag changes: tweens below are completed only if the node was active and has
    // ceased to be.
    bool was = IsActive();
    activeSelf = on;
    body.ShowActive(on);
    FollowActivity(was);
}

void SceneNode::FollowActivity(bool was) {
    if (IsActive()) {
        Activate();
    } else if (was) {
        Deactivate();
        Stage::Now().tweens.CompleteBelow(*this);
    }
}

void SceneNode::Attach(std::shared_ptr<Behaviour> b) {
    b->node = this;
    behaviours.push_back(b);
    if (IsActive()) b->Enable();
}

void SceneNode::Remove(Behaviour& b) {
    auto kept = std::static_pointer_cast<Behaviour>(b.shared_from_this());
    if (std::erase(behaviours, kept)) End({kept});
}

// Any moment may switch the node again, so both ways ask anew at each step.
void SceneNode::Activate() {
    for (auto& b : std::vector(behaviours))
        if (b->node && IsActive()) b->Enable();
    for (auto* c : Children())
        if (c->activeSelf) c->Activate();
}

void SceneNode::Deactivate() {
    for (auto& b : std::vector(behaviours))
        if (!IsActive()) b->Disable();
    for (auto* c : Children())
        if (c->activeSelf) c->Deactivate();
}

void SceneNode::Destroy() {
    // Set first, so IsActive is already false during Deactivate, and a Destroy from OnDisable
    // returns here.
    if (std::exchange(destroying, true)) return;
    Deactivate();
    Stage::Now().tweens.CompleteBelow(*this);
    body.Detach();
    Stage::Now().leaving.push_back(Weak());
}

// Parents go first, and nothing is freed before all have gone: a view may use its nested views to the last.
void SceneNode::Teardown() noexcept {
    std::vector<std::shared_ptr<Behaviour>> all;
    TakeBehaviours(all);
    End(all);
}

void SceneNode::TakeBehaviours(std::vector<std::shared_ptr<Behaviour>>& all) {
    destroying = true;
    all.insert(all.end(), behaviours.begin(), behaviours.end());
    // A second Teardown finds the lists empty, so no moment comes twice.
    behaviours.clear();
    for (auto* c : Children()) c->TakeBehaviours(all);
}

void SceneNode::End(const std::vector<std::shared_ptr<Behaviour>>& all) {
    // Separate passes let OnDestroy still reach Node() throughout the group, which has been
    // disabled by then.
    for (auto& b : all) b->Disable();
    for (auto& b : all) {
        if (b->awake) Stage::Guard("destroy", [&] { b->OnDestroy(); });
        if (Stage::IsThere()) Stage::Now().routines.StopAll(*b);
    }
    for (auto& b : all) b->node = nullptr;
}

SceneNode* SceneNode::Find(const QString& name, int& count) const {
    SceneNode* found = nullptr;
    std::vector<SceneNode*> next;
    for (auto* c : Children()) {
        // The count rises for later matches too, so the search goes on after the first. A node
        // that keeps names can match, but is not searched below.
        if (c->Name() == name && ++count && !found) found = c;
        if (std::ranges::none_of(c->behaviours, [](auto& b) { return b->KeepsNames(); })) next.push_back(c);
    }
    for (auto* c : next)
        if (auto* deeper = c->Find(name, count); deeper && !found) found = deeper;
    return found;
}

SceneNode* SceneNode::Find(const QString& name) const {
    int count = 0;
    return Find(name, count);
}

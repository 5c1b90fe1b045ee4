/*
 * Reads a scene from JSON and refuses it unless its ids, components and numbers fit together.
 * readScene parses the tree and builds a SceneCheck, whose constructor does all the work: a first
 * walk collects nodes and items by id, and a second tests each node against those maps. The first
 * broken rule throws a RecordException that carries the name of the node at fault. The order
 * matters, since a node may name another that comes later in the tree.
 */
#include <map>
#include <set>
#include <utility>
#include "records/palace_scene/scene.h"

namespace records::scene {
namespace {
class SceneCheck {
public:
    explicit SceneCheck(const Node& top) {
        top.Visit([&](const Node& node) {
            at = &node;
            // emplace reports false for an id that is already taken. Nodes with id 0 stay out of
            // the map, so many may share it and looking up 0 fails.
            Demand(node.id == 0 || nodes.emplace(node.id, &node).second, "has the id of another node");
            if (node.item) items.emplace(node.item->id, &node);
        });
        Check(top, 0);
    }

private:
    static constexpr int deepest = 32;
    static constexpr float largest = 10000;

    // `at` must point to the node being tested before this is called, because the exception takes
    // its name from there.
    void Demand(bool holds, const char* fault) const {
        if (!holds) throw RecordException(fault, at->name);
    }
    // Both ends are allowed. NaN fails both comparisons and is refused.
    void Within(float least, float most, std::initializer_list<float> values) const {
        for (float value : values) Demand(value >= least && value <= most, "has a number out of its range");
    }
    void NotNegative(std::initializer_list<float> values) const { Within(0, largest, values); }
    // `least` is raised for scales and box sizes, where 0 or a negative number must not pass: a
    // scale of (1, 0, 1) fails against 0.001.
    void Bounded(std::initializer_list<Triple> triples, float least = -largest) const {
        for (Triple triple : triples) Within(least, largest, {triple.x, triple.y, triple.z});
    }
    const Node& Named(NodeId id) const {
        Demand(nodes.contains(id), "names a node that is not there");
        return *nodes.at(id);
    }
    // Takes the component as a pointer to a member, so `Needs(id, &Node::label)` asks that the
    // node exists and has a label. An id of 0 is refused; MayName is for fields that may be left
    // at 0.
    template <class C> void Needs(NodeId id, std::optional<C> Node::*component) const {
        Demand((Named(id).*component).has_value(), "names a node that lacks the component wanted");
    }
    template <class C> void MayName(NodeId id, std::optional<C> Node::*component) const {
        if (id) Needs(id, component);
    }
    void Drawn(const std::vector<NodeId>& ids) const {
        for (NodeId id : ids) Demand(Named(id).model || Named(id).sprite || Named(id).label, "names a node that shows nothing");
    }

    void Check(const Node& node, int depth) {
        at = &node;
        // The top node has depth 0, so a tree may have 32 levels.
        Demand(depth < deepest, "lies too deep");
        Demand(node.layer >= 0 && node.layer < 32, "is on no layer");
        Bounded({node.position, node.rotation});
        Bounded({node.scale}, 0.001f);
        CheckLooksAndBodies(node);
        CheckHouse(node);
        CheckItems(node);
        CheckAnimations(node);
        // Children come last, as each call moves `at` to the child and a later fault of this node
        // would carry the wrong name.
        for (const Node& child : node.children) Check(child, depth + 1);
    }

    void CheckLooksAndBodies(const Node& node) const {
        // `!!` turns each optional into 0 or 1, so a node with a model and a label counts 2 and is
        // refused.
        Demand(!!node.model + !!node.sprite + !!node.label <= 1, "shows more than one thing");
        Demand(!node.boxCollider || !node.meshCollider, "has two colliders");
        if (auto& c = node.sprite) NotNegative({c->width, c->height});
        // The length of the text goes through the same range, which limits a label to 10000 UTF-16
        // units.
        if (auto& c = node.label) NotNegative({c->height, c->maxWidth, float(c->text.size())});
        if (auto& c = node.boxCollider) Bounded({c->center}), Bounded({c->size}, 0.001f);
        if (auto& c = node.light) NotNegative({c->intensity, c->dark}), Drawn(c->models);
        if (auto& c = node.audioSource) Within(0, 1, {c->volume});
        if (auto& c = node.visualEffect) Within(0, 100, {float(c->count), c->size, c->reach}), Within(0.01f, largest, {c->duration});
        if (auto& c = node.animation) {
            float before = 0;
            for (auto& key : c->keys) {
                // exchange hands over the previous time as the lower limit and stores this one for
                // the next key. Times 0, 0.5, 0.5, 2 pass; 0, 2, 1 fails at the last, as 1 is
                // below 2.
                Within(std::exchange(before, key.time), largest, {key.time});
                Bounded({key.position, key.rotation});
                NotNegative({key.scale});
            }
        }
    }

    void CheckHouse(const Node& node) const {
        if (node.room || node.doorTrigger || node.elevator) Demand(node.boxCollider && node.boxCollider->isTrigger, "wants a trigger box");
        if (auto& c = node.palace) {
            Within(0.01f, 100, {c->movementSpeedMultiplier});
            MayName(c->sourceBackgroundMusic, &Node::audioSource);
            // Only has to exist; no component is asked of the player's node.
            if (c->player) Named(c->player);
            for (NodeId id : {c->spotMarkerWall, c->spotMarkerSurface, c->spotMarkerCeiling}) MayName(id, &Node::spotMarker);
        }
        if (auto& c = node.roomRecreationModeInfo) NotNegative({float(c->sequentialModeObservationTime)});
        if (auto& c = node.roomContentActivator) {
            NotNegative({c->deactivationDelay, c->lightFadeDuration});
            for (NodeId id : c->objects) Named(id);
            for (NodeId id : c->lights) Needs(id, &Node::light);
        }
        if (auto& c = node.roomSign) Needs(c->textElement, &Node::label);
        if (auto& c = node.spawnPoint) Within(0, 1, {float(c->type)});
        if (auto& c = node.doorTrigger) Within(0, 1, {float(c->doorSide)});
        // The animation must be on the door's own node, not on one below it.
        if (node.door) Demand(node.doorAnimation.has_value(), "is a door without an animation");
        if (auto& c = node.doorAnimation) {
            Within(0, 2, {float(c->type)});
            MayName(c->openDoorSoundSource, &Node::audioSource);
            for (auto& part : c->movingParts) {
                Named(part.movingObject);
                Bounded({part.closedPos, part.closedRot, part.openPos, part.openRot});
                NotNegative({part.openTime, part.closeTime});
            }
        }
        if (auto& c = node.doorSound) Needs(c->audioSource, &Node::audioSource);
        if (auto& c = node.elevator) {
            Needs(c->elevatorRigidbody, &Node::boxCollider);
            MayName(c->audioSource, &Node::audioSource);
            Named(c->pointGroundFloor), Named(c->pointSecondFloor);
            NotNegative({c->movementStartDelaySeconds, c->movementSpeed});
        }
    }

    void CheckItems(const Node& node) const {
        if (auto& c = node.itemSpot) Within(0, 4, {float(c->itemSize)}), Within(1, 3, {float(c->spotType)});
        if (auto& c = node.item) {
            Within(0, 4, {float(c->size)});
            // The caption's height travels as the y of a Triple, so that it may be negative,
            // unlike the sizes that go through NotNegative.
            Bounded({c->extraOffset, {0, c->captionHeight, 0}});
            MayName(c->audioSourceItemPlaced, &Node::audioSource);
            MayName(c->animationComponent, &Node::animation);
            // An item without a holder passes at once. Otherwise one spot anywhere in the holder's
            // tree is enough, the holder itself included.
            bool hasSpot = !c->accessory;
            if (c->accessory) Named(c->accessory).Visit([&](const Node& inside) { hasSpot |= inside.itemSpot.has_value(); });
            Demand(hasSpot, "has a holder without a spot");
            std::set<int> seen;
            // Refuses rings: if item 5 has a spot for item 7, and item 7 has one for item 5, the
            // search from 5 goes through 7 and comes back to 5.
            Demand(!Carries(node, c->id, seen), "stands on a spot of its own");
        }
        if (auto& c = node.spotMarker) Needs(c->label, &Node::label), Drawn({c->circleSprite}), Named(c->objectHint);
        if (auto& c = node.itemSound) Needs(c->source, &Node::audioSource), MayName(c->animationObject, &Node::animation);
    }

    // Whether this item stands on one of the spots in another, or on what stands on those.
    bool Carries(const Node& carrier, int item, std::set<int>& seen) const {
        bool found = false;
        carrier.Visit([&](const Node& inside) {
            const int standing = inside.itemSpot ? inside.itemSpot->originalItem : 0;
            // `seen` lets each item be followed once, so a ring that does not include the item
            // sought still ends. The test of `found` is needed because Visit goes on after a hit,
            // and a later spot would set it back to false.
            if (!standing || found || !seen.insert(standing).second) return;
            // An id that no item in the scene has ends the search there and is no fault.
            found = standing == item || (items.contains(standing) && Carries(*items.at(standing), item, seen));
        });
        return found;
    }

    void CheckAnimations(const Node& node) const {
        // PlayAnimations wants an animation player on its target; the two sound actions want a
        // door sound.
        if (auto& c = node.clickable)
            for (auto& call : c->onClick)
                call.action == Action::PlayAnimations ? Needs(call.target, &Node::animationPlayer) : Needs(call.target, &Node::doorSound);
        if (auto& c = node.visualEffectAnimation)
            NotNegative({c->delay, c->timeout, c->VFXSpeed}), Needs(c->VFXComponent, &Node::visualEffect);
        if (auto& c = node.enableObjectAnimation) NotNegative({c->delay, c->timeout}), Named(c->objectToEnable);
        if (auto& c = node.animationAnimation) NotNegative({c->delay, c->timeout}), Needs(c->animationComponent, &Node::animation);
        if (auto& c = node.materialAnimation) {
            NotNegative({c->delay, c->timeout});
            Drawn(c->renderers);
            for (auto& property : c->animationNodes) NotNegative({property.valueFrom, property.valueTo, property.duration});
        }
    }

    std::map<NodeId, const Node*> nodes;
    std::map<int, const Node*> items;
    // The node that a fault is reported for. Like the maps, it points into the caller's tree,
    // which must stay unchanged while the check runs.
    const Node* at = nullptr;
};
}

Node readScene(const QByteArray& file) {
    Node top = fromJsonText<Node>(file);
    // The temporary does its work in its constructor and is gone after this line. The braces
    // matter: with parentheses this would declare a new variable called `top`.
    SceneCheck{top};
    return top;
}
}

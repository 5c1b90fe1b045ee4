#pragma once
#include "palace_engine/internal/scene/component.h"

namespace palace_engine {

class ItemSpotComponent;

struct SpotTreeNode {
    std::shared_ptr<ItemSpotComponent> Spot;
    std::vector<SpotTreeNode> Children; // only a top-level node has any
};

// A room's spots in two levels: those that stand in the room, and under each all that lie below it, at any depth.
struct SpotsTree {
    SpotsTree() = default;
    explicit SpotsTree(const SpaceNode& room) { Collect(room, Nodes); }
    std::vector<SpotTreeNode> Nodes;
    int TotalCount = 0;
    QString ToString() const;

private:
    void Collect(const SpaceNode& below, std::vector<SpotTreeNode>& to);
};
}

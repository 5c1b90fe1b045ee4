/*
 * Collects the item spots below a room by walking its active nodes depth first, and writes the
 * result as text. An inactive node is left out with all below it.
 */
#include "palace_engine/internal/rooms/spots_tree.h"
#include "engine/format.h"
#include "palace_engine/internal/items/item_spot_component.h"

namespace palace_engine {

void SpotsTree::Collect(const SpaceNode& below, std::vector<SpotTreeNode>& to) {
    for (const auto* child : below.Children()) {
        if (!child->IsActiveSelf()) continue;
        const auto spot = shared(child->Get<ItemSpotComponent>());
        if (spot) {
            to.push_back({spot});
            ++TotalCount;
        }
        // Only a top-level spot opens a list of its own: with C under B under A, both B and C land
        // in A's children. The search stops at an accessory. The reference to the child list stays
        // good, as the recursion adds to that list and not to Nodes.
        if (!spot || !spot->isAccessory) Collect(*child, spot && &to == &Nodes ? to.back().Children : to);
    }
}

QString SpotsTree::ToString() const {
    auto text = Format("Total count: {0}\n", TotalCount);
    for (const auto& node : Nodes) {
        text += Format(node.Children.empty() ? "{0}" : "{0}: ", node.Spot->originalItem);
        for (const auto& child : node.Children) text += Format("({0}) ", child.Spot->originalItem);
        text += '\n';
    }
    return text;
}
}

/*
 * Rules out inactive panels before it searches the items for a cover.
 */
#include "engine/canvas/reach.h"
#include "engine/canvas/items/touch_item.h"

bool isWithinReach(const Panel& panel) { return panel.IsActive() && !isCovered(dynamic_cast<const SceneItem&>(panel.Body())); }

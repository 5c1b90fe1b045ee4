/*
 * Builds a space as a parentless node and hands it to the stage, where Now() looks it up each
 * time.
 */
#include "engine/space/space.h"
#include "engine/scene/stage.h"
#include "engine/space/cards.h"
#include "engine/space/physics.h"
#include "engine/space/space_pointer.h"

Space* Space::Now() {
    auto* top = Stage::IsThere() ? Stage::Now().SpaceTop() : nullptr;
    return top ? top->Get<Space>() : nullptr;
}

Space& Space::Open() {
    auto& top = SpaceNode::New(nullptr, "space");
    auto space = top.Add<Space>();
    top.Add<Cards>();
    top.Add<Physics>();
    top.Add<UnclaimedPresses>();
    // Handed over last, when all four behaviours are on the node.
    Stage::Now().SetSpaceTop(&top);
    return *space;
}

void Space::Close() { Stage::Now().SetSpaceTop(nullptr); }

#pragma once
#include "engine/scene/scene_node.h"

class IContext;

// The context's own node, which outlasts a reload of the scene. Routines that it hosts end with the context.
class IContextView : public Behaviour {
public:
    virtual IContext& Context() const = 0;
};

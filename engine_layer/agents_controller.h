#pragma once
#include "engine/scene/scene_node.h"

// Agents are behaviours on a node "Agents" below the context's own, for a service that wants a behaviour's moments.
// Frames and the system's notices need none: they are signals of Stage and Device.
class IAgentsController {
public:
    virtual ~IAgentsController() = default;
    // It is awake before it is injected.
    template <class T> std::shared_ptr<T> Create() {
        auto agent = Make<T>();
        Add(agent);
        return agent;
    }
    template <class T> void Destroy(std::shared_ptr<T>& agent) {
        if (auto given = std::exchange(agent, nullptr)) Remove(*given);
    }

private:
    virtual void Add(std::shared_ptr<Behaviour> agent) = 0;
    virtual void Remove(Behaviour& agent) = 0;
};

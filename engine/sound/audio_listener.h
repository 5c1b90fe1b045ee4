#pragma once
#include "engine/scene/scene_node.h"

// The ear of a scene. Only one should be enabled at a time.
class AudioListener final : public Behaviour {
public:
    static AudioListener* Below(const SceneNode& node); // on the node itself or under it; null when there is none
    bool IsEnabled() const { return listens; }
    void SetEnabled(bool on) { listens = on; }

private:
    bool listens = true;
};

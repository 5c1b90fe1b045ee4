#pragma once
#include "engine/scene/scene_node.h"

// A node that shows nothing: it has a name and children of its own kind, and carries behaviours.
class PlainNode final : public SceneNode {
public:
    // It goes with its parent, or by Destroy().
    static PlainNode& New(PlainNode* parent, const QString& name);

private:
    struct Links;
    explicit PlainNode(std::unique_ptr<Links> links);
    ~PlainNode() override;
    std::unique_ptr<Links> links;
};

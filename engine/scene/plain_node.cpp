/*
 * Keeps each node's links alive as the body its base class refers to, so the destructor can still
 * delete the children through them.
 */
#include "engine/scene/plain_node.h"
#include "engine/scene/tree_links.h"

struct PlainNode::Links final : TreeLinks<PlainNode> {};

PlainNode::PlainNode(std::unique_ptr<Links> l) : SceneNode(*l), links(std::move(l)) { links->self = this; }

PlainNode::~PlainNode() { links->DeleteChildren(); }

PlainNode& PlainNode::New(PlainNode* parent, const QString& name) {
    auto* node = new PlainNode(std::make_unique<Links>());
    node->links->name = name;
    node->links->Join(parent);
    return *node;
}

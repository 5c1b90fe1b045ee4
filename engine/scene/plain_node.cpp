#include "engine/scene/plain_node.h"

struct PlainNode::Links final : SceneBody {
    QString Name() const override { return name; }
    SceneNode* Parent() const override { return parent; }
    std::vector<SceneNode*> Children() const override { return {children.begin(), children.end()}; }
    void Detach() override {
        if (parent) std::erase(std::exchange(parent, nullptr)->links->children, self);
    }
    void Delete() override { delete self; }

    QString name;
    PlainNode* self = nullptr;
    PlainNode* parent = nullptr;
    std::vector<PlainNode*> children;
};

PlainNode::PlainNode(std::unique_ptr<Links> l) : SceneNode(*l), links(std::move(l)) { links->self = this; }

PlainNode::~PlainNode() {
    for (auto* child : links->children) delete child;
}

PlainNode& PlainNode::New(PlainNode* parent, const QString& name) {
    auto* node = new PlainNode(std::make_unique<Links>());
    node->links->name = name;
    node->links->parent = parent;
    if (parent) parent->links->children.push_back(node);
    return *node;
}

#pragma once
#include <utility>
#include "engine/scene/scene_node.h"

// The body of a node that the engine keeps by itself: a name, a parent, and children of its own kind, which go with it.
template <class Node> struct TreeLinks : SceneBody {
    QString Name() const override { return name; }
    SceneNode* Parent() const override { return parent; }
    std::vector<SceneNode*> Children() const override { return {children.begin(), children.end()}; }
    void Delete() override { delete static_cast<SceneNode*>(self); }

    void Detach() override {
        if (parent) std::erase(LinksOf(*std::exchange(parent, nullptr)).children, self);
    }

    // As its last child; or of nobody.
    void Join(Node* to) {
        parent = to;
        if (to) LinksOf(*to).children.push_back(self);
    }

    void DeleteChildren() {
        for (auto* child : children) LinksOf(*child).Delete();
    }

    QString name;
    Node *self = nullptr, *parent = nullptr;
    std::vector<Node*> children;

private:
    static TreeLinks& LinksOf(const Node& node) { return static_cast<TreeLinks&>(node.Body()); }
};

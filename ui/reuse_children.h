#pragma once
#include <concepts>
#include "engine/canvas/panel.h"

namespace ui {

// A new last child, from the template of that name. One outside the bundle goes by its path, without ".qml".
Panel& makeChild(Panel& container, const QString& templateName);

std::vector<SceneNode*> reuseNodes(Panel& container, const char* templateName, std::size_t count);
[[noreturn]] void throwWrongChild(const SceneNode& child, std::string_view wanted);

// Exactly `count` active children of a list: the ones it has, in their order, then new ones from the template of that
// name; the surplus is hidden. T is their view, or their kind of widget.
template <class T> std::vector<T*> reuseChildren(Panel& container, const char* templateName, std::size_t count) {
    std::vector<T*> children;
    for (auto* node : reuseNodes(container, templateName, count)) {
        if constexpr (std::derived_from<T, SceneNode>)
            children.push_back(dynamic_cast<T*>(node));
        else
            children.push_back(node->GetAwake<T>());
        if (!children.back()) throwWrongChild(*node, typeName<T>());
    }
    return children;
}
}

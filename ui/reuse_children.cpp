#include "ui/reuse_children.h"
#include "engine/templates.h"

namespace ui {

std::vector<SceneNode*> reuseNodes(Panel& container, const char* templateName, std::size_t count) {
    auto nodes = container.Children();
    for (std::size_t i = 0; i < nodes.size(); ++i) nodes[i]->SetActive(i < count);
    while (nodes.size() < count)
        nodes.push_back(&Templates::Now().Make(QStringLiteral(":/bundles/ui/%1.qml").arg(templateName), container));
    nodes.resize(count);
    return nodes;
}

void throwWrongChild(const SceneNode& child, std::string_view wanted) {
    throw TemplateException(child.Body().Place().toStdString() + ": a child of the list is no " + std::string(wanted));
}
}

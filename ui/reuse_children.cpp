/*
 * Fits a container's children to a wanted number: existing ones are switched on or off, missing
 * ones are made from a QML template, and the caller gets exactly that many nodes.
 */
#include "ui/reuse_children.h"
#include <QDir>
#include "engine/canvas/templates.h"
#include "engine/files/storage.h"
#include "ui/controls/ui_control.h"

namespace ui {

Panel& makeChild(Panel& container, const QString& templateName) {
    QDir bundle(Storage::BundleFolder() + '/' + UIBundle);
    return dynamic_cast<Panel&>(Templates::Now().Make(bundle.filePath(templateName + ".qml"), container));
}

std::vector<SceneNode*> reuseNodes(Panel& container, const char* templateName, std::size_t count) {
    auto nodes = container.Children();
    // With 5 children and a count of 3, indexes 3 and 4 are switched off and later cut from the
    // result, not destroyed.
    for (std::size_t i = 0; i < nodes.size(); ++i) nodes[i]->SetActive(i < count);
    while (nodes.size() < count) nodes.push_back(&makeChild(container, templateName));
    nodes.resize(count);
    return nodes;
}

void throwWrongChild(const SceneNode& child, std::string_view wanted) {
    throw TemplateException(child.Body().Place().toStdString() + ": a child of the list is no " + std::string(wanted));
}
}

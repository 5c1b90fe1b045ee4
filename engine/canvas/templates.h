#pragma once
#include <QStringList>
#include <functional>
#include <map>
#include <stdexcept>
#include "engine/scene/scene_node.h"

class QQmlComponent;
class QQmlEngine;
class SceneItem;
struct TemplateException : std::runtime_error {
    using runtime_error::runtime_error;
};

// Makes nodes from templates. A template is a QML file; it names the view of each of its items, and holds no behaviour.
class Templates {
public:
    explicit Templates(QQmlEngine& engine);
    ~Templates();
    static Templates& Now() { return *current; }
    // Who makes a view by its name.
    void SetViewMaker(std::function<std::shared_ptr<Behaviour>(const QString&)> make) { makeView = std::move(make); }
    // An inactive one has had no moment of its life yet.
    SceneNode& Make(const QString& path, SceneNode& parent, bool active = true);
    // Loads a template ahead of its first use.
    void Prepare(const QString& path) { Load(path); }
    void Release(const QStringList& paths);
    bool IsPrepared(const QString& path) const { return loaded.contains(path); }

private:
    QQmlComponent& Load(const QString& path);
    void AttachViews(SceneItem& at);
    static inline Templates* current = nullptr;
    QQmlEngine& engine;
    std::map<QString, std::unique_ptr<QQmlComponent>> loaded;
    std::function<std::shared_ptr<Behaviour>(const QString&)> makeView;
};

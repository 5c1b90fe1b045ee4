#include "engine/canvas/templates.h"
#include <QQmlComponent>
#include <QQmlEngine>
#include "engine/canvas/art.h"
#include "engine/canvas/items/scene_item.h"

Templates::Templates(QQmlEngine& e) : engine(e) {
    current = this;
    // Qt 6.4 goes on using a cached template after a piece that it is made of has changed, and then crashes.
    qputenv("QML_DISABLE_DISK_CACHE", "1");
    installArt(engine);
}

Templates::~Templates() { current = nullptr; }

void Templates::Release(const QStringList& paths) {
    if (!std::erase_if(loaded, [&](auto& entry) { return paths.contains(entry.first); })) return;
    engine.collectGarbage();
    engine.trimComponentCache();
}

// Never asynchronously: Qt 6.4's loader can crash when it compiles while the main thread makes items.
QQmlComponent& Templates::Load(const QString& path) {
    auto& c = loaded[path];
    if (!c)
        c = std::make_unique<QQmlComponent>(
            &engine, path.startsWith(QLatin1Char(':')) ? QUrl(QStringLiteral("qrc") + path) : QUrl::fromLocalFile(path));
    if (!c->isError()) return *c;
    auto error = c->errorString().toStdString();
    loaded.erase(path);
    throw TemplateException(error);
}

SceneNode& Templates::Make(const QString& path, SceneNode& under, bool active) {
    auto& parent = SceneItem::HolderOf(under);
    auto& component = Load(path);
    std::unique_ptr<QObject> made(component.beginCreate(engine.rootContext()));
    auto* item = qobject_cast<SceneItem*>(made.get());
    if (!made) throw TemplateException(path.toStdString() + ": " + component.errorString().toStdString());
    if (!item) {
        component.completeCreate(); // or the component would do it when it goes, with what is gone by then
        throw TemplateException(path.toStdString() + ": its root is no scene item");
    }
    auto& node = item->Node();
    node.building = true;
    item->setParentItem(&parent);
    component.completeCreate();
    AttachViews(*item);
    made.release();
    item->setParent(&parent);
    if (!active) node.SetActive(false);
    node.building = false;
    if (node.IsActive()) node.Activate();
    return node;
}

void Templates::AttachViews(SceneItem& at) {
    if (!at.view.isEmpty()) {
        auto view = makeView ? makeView(at.view) : nullptr;
        if (!view) throw TemplateException((at.Place() + QStringLiteral(": no view is called ") + at.view).toStdString());
        at.Node().Attach(std::move(view));
    }
    for (auto* c : at.Node().Children())
        if (auto* item = dynamic_cast<SceneItem*>(&c->Body())) AttachViews(*item);
}

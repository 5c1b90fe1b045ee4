/*
 * Carries out on a Qt Quick item what a panel asks of its body: measures, place among siblings,
 * visibility and removal. The tree of nodes is not stored here but read off the item tree, up or
 * down through plain items to the nearest SceneItem. Detach hides an item and takes it out of that
 * tree; Delete frees it at once, or queues a large one for spare frames. Canvas coordinates are
 * those of the outermost scene item.
 */
#include "engine/canvas/items/scene_item.h"
#include <QMatrix4x4>
#include <QPointer>
#include <QQmlContext>
#include <QQmlProperty>
#include "engine/canvas/templates.h"
#include "engine/scene/stage.h"

// Moves an item from where its layout puts it.
class SceneItem::Shift : public QQuickTransform {
public:
    using QQuickTransform::QQuickTransform;
    void applyTo(QMatrix4x4* m) const override { m->translate(float(by.x()), float(by.y())); }
    void Set(QPointF to) {
        by = to;
        // Without this Qt would not learn of the new offset, and the item would stay drawn where
        // it was.
        update();
    }
    QPointF by;
};

static SceneNode* nodeOf(QQuickItem* item) {
    auto* scene = qobject_cast<SceneItem*>(item);
    return scene ? &scene->Node() : nullptr;
}

void SceneItem::CollectNodes(const QQuickItem& at, std::vector<SceneNode*>& to) {
    // Stops at the first scene item on each branch: for a panel with a Column of two buttons it
    // gives the buttons, but not the labels within them.
    for (auto* child : at.childItems()) {
        auto* scene = qobject_cast<SceneItem*>(child);
        if (!scene)
            CollectNodes(*child, to);
        else if (!scene->detached)
            to.push_back(&scene->Node());
    }
}

// The item keeps its parent item until it is deleted, since its bindings still read it.
void SceneItem::Detach() {
    detached = true;
    setVisible(false);
}

static std::vector<QPointer<SceneItem>> largeItems; // destroyed, but not freed

static Routine freeLargeItems() {
    co_await NextFrame();
    for (; !largeItems.empty(); co_await SpareTime()) {
        delete largeItems.back();
        largeItems.pop_back();
    }
}

// At a lesson's end all its pages go at once.
void SceneItem::Delete() {
    if (!isLarge) return void(delete this);
    std::erase(largeItems, nullptr); // they went with their parent, as all do at the end
    largeItems.emplace_back(this);
    // A list that was not empty has a routine at work already, which goes on until it is empty and
    // so reaches this item too.
    if (largeItems.size() > 1) return;
    // The routine gets a host of its own, since it must outlive this item, which it deletes.
    const auto host = Make<Object>();
    Routines::Now().Start(*host, [host] { return freeLargeItems(); });
}

void SceneItem::ShowActive(bool on) {
    // A detached item stays hidden even when its node is made active again. The signal goes out
    // regardless, since `active` reads the node and not the visibility.
    setVisible(on && !detached);
    Q_EMIT activeChanged();
}

SceneNode* SceneItem::Parent() const {
    if (detached) return nullptr;
    for (auto* p = parentItem(); p; p = p->parentItem())
        if (auto* n = nodeOf(p)) return n;
    return nullptr;
}

std::vector<SceneNode*> SceneItem::Children() const {
    std::vector<SceneNode*> all;
    CollectNodes(*this, all);
    return all;
}

QString SceneItem::Kind() const {
    // LabelItem gives Label. A type that QML derives, such as Title_QMLTYPE_12, gives Title.
    return QString::fromLatin1(metaObject()->className()).remove(QLatin1String("Item")).section(QLatin1Char('_'), 0, 0);
}

QString SceneItem::Place() const {
    auto* c = qmlContext(this);
    return c ? c->baseUrl().fileName() : QStringLiteral("scene");
}

namespace {
// Qt silences the bindings below a dying item only when a template has made it. Here the children go first instead.
struct PlainPanelItem final : PanelItem {
    using PanelItem::PanelItem;
    ~PlainPanelItem() override {
        // Teardown runs while the children still exist; ItemOf's destructor would come to it only
        // after they are gone.
        Teardown();
        qDeleteAll(childItems());
    }
};
}

Panel& Panel::New(SceneNode& parent, const QString& name) {
    auto& under = SceneItem::HolderOf(parent);
    auto* item = new PlainPanelItem(&under);
    item->setObjectName(name);
    auto fill = [item, &under] { item->setSize(under.size()); };
    // With the item as context, both connections end when it is deleted. They report changes only,
    // so the first size needs the call to fill() below.
    QObject::connect(&under, &QQuickItem::widthChanged, item, fill);
    QObject::connect(&under, &QQuickItem::heightChanged, item, fill);
    fill();
    return item->Node();
}

double SceneItem::Get(Measure m) const {
    switch (m) {
        case X:
            return x();
        case Y:
            return y();
        case Width:
            return width();
        case Height:
            return height();
        case OffsetX:
            return shift ? shift->by.x() : 0;
        case OffsetY:
            return shift ? shift->by.y() : 0;
        case Scale:
            return scale();
        case Rotation:
            return rotation();
        case Alpha:
            return opacity();
        default:
            return 0;
    }
}

void SceneItem::Set(Measure m, double v) {
    switch (m) {
        case X:
            return setX(v);
        case Y:
            return setY(v);
        case Width:
            return setWidth(v);
        case Height:
            return setHeight(v);
        case OffsetX:
        case OffsetY:
            if (!shift) {
                shift = new Shift(this);
                shift->appendToItem(this);
            }
            // The other axis keeps its value: at an offset of (5, 7), setting OffsetX to 10 gives
            // (10, 7).
            return shift->Set(m == OffsetX ? QPointF(v, shift->by.y()) : QPointF(shift->by.x(), v));
        case Scale:
            return setScale(v);
        case Rotation:
            return setRotation(v);
        case Alpha:
            return setOpacity(v);
        default:
            return;
    }
}

void SceneItem::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    // A mere move announces nothing. The base call comes first, so what listens to the width or
    // height has run by then.
    if (now.size() != before.size()) resized();
}

QQuickItem* SceneItem::canvas() const {
    QQuickItem* top = const_cast<SceneItem*>(this);
    for (auto* above = parentItem(); above; above = above->parentItem())
        if (nodeOf(above)) top = above;
    return top;
}

QPointF SceneItem::ToCanvas(QPointF local) const { return mapToItem(canvas(), local); }

QPointF SceneItem::FromCanvas(QPointF point) const { return mapFromItem(canvas(), point); }

void SceneItem::MoveTo(SceneNode& parent, int index) {
    auto& to = HolderOf(parent);
    if (parentItem() != &to) setParentItem(&to);
    // The parent item decides where it is drawn, the QObject parent who deletes it; both must move
    // together.
    setParent(&to);
    auto siblings = to.childItems();
    siblings.removeOne(this);
    if (siblings.isEmpty()) return;
    // The index counts the siblings without this item: of A, B, C, moving A to 1 puts it before C,
    // which gives B, A, C.
    if (index < 0 || index >= siblings.size())
        stackAfter(siblings.back());
    else
        stackBefore(siblings[index]);
}

void SceneItem::SetProperty(const char* name, const QVariant& value) {
    if (!QQmlProperty::write(this, QLatin1String(name), value))
        throw TemplateException(QStringLiteral("%1: %2 has no property \"%3\" for this value").arg(Place(), Kind(), name).toStdString());
}

QVariant SceneItem::Property(const char* name) const { return property(name); }
static void layOutItem(QQuickItem& item) {
    // Children come first, so that a column or row places them by sizes that are already settled.
    for (auto* child : item.childItems()) layOutItem(*child);
    item.ensurePolished();
}

void SceneItem::LayOut() { layOutItem(*this); }

#pragma once
#include <QQuickItem>
#include "engine/canvas/panel.h"

// The Qt Quick side of a panel: each kind of item is an item first and a widget second.
class SceneItem : public QQuickItem, public PanelBody {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("use Panel")
    Q_PROPERTY(QString name READ objectName WRITE setObjectName)
    Q_PROPERTY(bool active READ IsActive WRITE SetActive NOTIFY activeChanged)
    Q_PROPERTY(QString view MEMBER view)
    Q_PROPERTY(QQuickItem* holder MEMBER holder)
    Q_PROPERTY(bool isLarge MEMBER isLarge)
public:
    virtual Panel& Node() = 0;
    bool IsActive() { return Node().IsActiveSelf(); }
    void SetActive(bool on) { Node().SetActive(on); }
    QString view;              // the class that gives this item its behaviour
    QQuickItem* holder = this; // the item in it, such as a Column, that takes the children which code adds
    bool isLarge = false;      // once destroyed, it is freed when a frame has time
    static QQuickItem& HolderOf(SceneNode& node) { return *dynamic_cast<SceneItem&>(node.Body()).holder; }

    Q_INVOKABLE QQuickItem* canvas() const;                            // for what must lie above everything
    Q_INVOKABLE bool isInFront() const;                                // nothing beside it covers its middle
    Q_INVOKABLE void resized() { Node().OnResize.Announce("resize"); } // once more, when a property that its view reads has followed

    QString Name() const final { return objectName(); }
    SceneNode* Parent() const final;
    std::vector<SceneNode*> Children() const final;
    void Detach() final;
    void Delete() final;
    void ShowActive(bool on) final;
    QString Kind() const final;
    QString Place() const final;
    double Get(Measure m) const final;
    void Set(Measure m, double value) final;
    QPointF ToCanvas(QPointF local) const final;
    QPointF FromCanvas(QPointF canvas) const final;
    void MoveTo(SceneNode& parent, int index) final;
    void SetProperty(const char* name, const QVariant& value) final;
    QVariant Property(const char* name) const final;
    void LayOut() final;
    void Changed() final { Q_EMIT changed(); }

Q_SIGNALS:
    void changed(); // something that the looks follow
    void activeChanged();

protected:
    using QQuickItem::QQuickItem;
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    class Shift;
    static void CollectNodes(const QQuickItem& at, std::vector<SceneNode*>& to);
    Shift* shift = nullptr; // made when it is first moved from its place
    bool detached = false;
};

// The rest of an item class for the widget W.
template <class W> class ItemOf : public SceneItem, public W {
public:
    Panel& Node() final { return *this; }
    using SceneItem::Changed;

protected:
    explicit ItemOf(QQuickItem* parent) : SceneItem(parent), W(static_cast<PanelBody&>(*this)) {}
    ~ItemOf() override { this->Teardown(); }
};

class PanelItem : public ItemOf<Panel> {
    Q_OBJECT
    QML_NAMED_ELEMENT(Panel)
public:
    explicit PanelItem(QQuickItem* parent = nullptr) : ItemOf(parent) {}
};

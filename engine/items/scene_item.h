#pragma once
#include <QQuickItem>
#include "engine/panel.h"

// The Qt Quick side of a panel: each kind of item is an item first and a widget second.
class SceneItem : public QQuickItem, public PanelBody {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("use Panel")
    Q_PROPERTY(QString name READ objectName WRITE setObjectName)
    Q_PROPERTY(bool active READ IsActive WRITE SetActive)
    Q_PROPERTY(QString view MEMBER view)
public:
    virtual Panel& Node() = 0;
    bool IsActive() { return Node().IsActiveSelf(); }
    void SetActive(bool on) { Node().SetActive(on); }
    QString view; // the class that gives this item its behaviour

    QString Name() const final { return objectName(); }
    SceneNode* Parent() const final;
    std::vector<SceneNode*> Children() const final;
    void Detach() final { setParentItem(nullptr); }
    void Delete() final { delete this; }
    void ShowActive(bool on) final { setVisible(on); }
    QString Kind() const final;
    QString Place() const final;
    double Get(Measure m) const final;
    void Set(Measure m, double value) final;
    QPointF ToCanvas(QPointF local) const final;
    QPointF FromCanvas(QPointF canvas) const final;
    void MoveTo(SceneNode& parent, int index) final;

Q_SIGNALS:
    void changed(); // something that the looks follow

protected:
    using QQuickItem::QQuickItem;

private:
    class Shift;
    Shift* shift = nullptr; // made when it is first moved from its place
};

// The rest of an item class for the widget W.
template <class W> class ItemOf : public SceneItem, public W {
public:
    Panel& Node() final { return *this; }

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

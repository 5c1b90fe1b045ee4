#pragma once
#include "engine/canvas/items/scene_item.h"
#include "engine/canvas/widgets.h"
#include "engine/scene/stage.h"

// The kit puts a Flickable into it, which follows `scrollPosition` and reports where the finger takes it.
class ScrollViewItem : public ItemOf<ScrollView> {
    Q_OBJECT
    QML_NAMED_ELEMENT(ScrollView)
    Q_PROPERTY(double scrollPosition READ ScrollPosition NOTIFY changed)
    Q_PROPERTY(double extent MEMBER extent NOTIFY extentChanged)
    Q_PROPERTY(bool horizontal MEMBER horizontal NOTIFY horizontalChanged)
public:
    explicit ScrollViewItem(QQuickItem* parent = nullptr) : ItemOf(parent) {}
    Q_INVOKABLE void scrolled(double to) {
        Stage::Guard("scrolling", [&] { Scrolled(to); });
    }
    Q_INVOKABLE void dragged(bool on) {
        Stage::Guard("scrolling", [&] { on ? OnBeginDrag() : OnEndDrag(); });
    }
    // Brings the panel that holds this item into sight, when it lies in this view; of a text that is higher, the caret.
    Q_INVOKABLE void reveal(QQuickItem* item, double margin);
    Q_INVOKABLE void revealCaret(QQuickItem* editor, double margin);

Q_SIGNALS:
    void extentChanged();
    void horizontalChanged();
};

inline void ScrollViewItem::reveal(QQuickItem* item, double margin) {
    if (!item || !isAncestorOf(item)) return;
    auto* panel = item;
    while (!qobject_cast<SceneItem*>(panel)) panel = panel->parentItem();
    if (panel == this) return;
    if (panel->height() + 2 * margin > height() && item->property("cursorRectangle").isValid()) return revealCaret(item, margin);
    scrolled(PositionToShow(static_cast<SceneItem*>(panel)->Node(), margin));
}

inline void ScrollViewItem::revealCaret(QQuickItem* editor, double margin) {
    if (!editor || !isAncestorOf(editor)) return;
    ScrollView::LayOut();
    scrolled(PositionToShow(editor->mapRectToItem(canvas(), editor->property("cursorRectangle").toRectF()), margin));
}

/*
 * Finds the item that would take a press at a point of the window, and tells from it whether
 * something foreign covers a given item. The search passes over hidden and disabled branches and
 * asks children before their parent, front to back. The rest settles text still being composed and
 * moves the key focus.
 */
#include "engine/canvas/items/touch_item.h"
#include <QGuiApplication>
#include <QInputMethod>
#include <QInputMethodEvent>
#include <QQuickWindow>
#include <algorithm>

static QQuickItem* foremostTouchable(QQuickItem& item, QPointF point) {
    if (!item.isVisible() || !item.isEnabled()) return nullptr;
    auto isHit = [&] { return item.contains(item.mapFromScene(point)); };
    if (item.clip() && !isHit()) return nullptr;
    auto children = item.childItems();
    // The stable sort keeps child order where z is equal, and the walk goes backwards: A, B, C
    // with z 0, 1, 0 are asked as B, C, A.
    std::ranges::stable_sort(children, {}, &QQuickItem::z);
    for (auto child = children.crbegin(); child != children.crend(); ++child)
        if (auto* found = foremostTouchable(**child, point)) return found;
    // A text listens for the sake of its links, and lets every other press through.
    bool takesPresses = item.acceptedMouseButtons().testFlag(Qt::LeftButton) && !item.inherits("QQuickText");
    return takesPresses && isHit() ? &item : nullptr;
}

TouchArea* touchAreaAt(const QQuickWindow& window, QPointF point) {
    // Null also when something else is foremost, such as a text editor; no touch area beneath it
    // is looked for.
    return dynamic_cast<TouchArea*>(foremostTouchable(*window.contentItem(), point));
}

bool isCovered(const QQuickItem& item) { return isCoveredAt(item, item.boundingRect().center()); }

bool isCoveredAt(const QQuickItem& item, QPointF point) {
    auto* foremost = foremostTouchable(*item.window()->contentItem(), item.mapToScene(point));
    return foremost && foremost != &item && !foremost->isAncestorOf(&item) && !item.isAncestorOf(foremost);
}

void finishComposing(const QQuickWindow& window) {
    auto* editor = window.activeFocusItem();
    const auto open = [editor] { return editor ? editor->property("preeditText").toString() : QString(); };
    if (!open().isEmpty()) QGuiApplication::inputMethod()->commit();
    if (!open().isEmpty()) QGuiApplication::inputMethod()->reset(); // some hand it over only then, or not at all
    if (open().isEmpty()) return;
    // The event carries no preedit text, so the field drops what was being composed and takes the
    // same characters as final.
    QInputMethodEvent event;
    event.setCommitString(open());
    QCoreApplication::sendEvent(editor, &event);
}

void bringRing(QQuickItem& to) {
    if (to.activeFocusOnTab() && dynamic_cast<TouchArea*>(to.window()->activeFocusItem())) to.forceActiveFocus();
}

bool SceneItem::isInFront() const { return !isCovered(*this); }

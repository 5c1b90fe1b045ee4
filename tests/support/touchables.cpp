/*
 * Lists what a finger could touch in the window at this moment and carries out gestures on it by
 * index. Listing walks the visible items, then the things in the space before the camera, and
 * keeps a target in found for each entry, in the same order. A gesture looks its target up there,
 * scrolls it into view if need be and sends mouse and key events. An index holds only for the
 * latest list, since each listing clears found.
 */
#include "tests/support/touchables.h"
#include <QJsonArray>
#include <QQuickWindow>
#include <QTest>
#include "engine/canvas/input.h"
#include "engine/canvas/items/input_field_item.h"
#include "engine/canvas/items/scroll_view_item.h"
#include "engine/canvas/items/touch_item.h"
#include "engine/device/device.h"
#include "engine/space/physics.h"
#include "engine/space/space.h"
#include "engine/space/space_camera.h"
#include "tests/support/visitor.h"
#include "ui/popups/popup_view.h"
#include "ui/screens/screen_view.h"

namespace {
bool isScreenOrPopup(QQuickItem& item) {
    auto* node = dynamic_cast<SceneNode*>(&item);
    return node && (node->Get<ui::ScreenViewBase>() || node->Get<ui::PopupView>());
}

// Empty for what takes no touches.
QString kindOfTouchable(QQuickItem& item) {
    if (auto* field = qobject_cast<InputFieldItem*>(&item)) return field->IsInteractable() ? "field" : "";
    if (item.inherits("QQuickFlickable")) return item.property("interactive").toBool() ? "scroll" : "";
    const auto inWindow = item.mapRectToScene(item.boundingRect()).size();
    // Large means more than a quarter of the window: in one of 400 by 800 that is over 80000, so
    // 300 by 300 is large. The size is taken in the window, so scaling counts.
    const bool isLarge = inWindow.width() * inWindow.height() > item.window()->width() * item.window()->height() / 4;
    if (auto* area = dynamic_cast<TouchArea*>(&item)) {
        const bool isButton = dynamic_cast<Button*>(area);
        return !area->IsInteractable() ? "" : isButton ? "button" : isLarge ? "ground" : "area";
    }
    return item.inherits("QQuickMouseArea") && item.acceptedMouseButtons().testFlag(Qt::LeftButton) ? isLarge ? "ground" : "area" : "";
}

QPointF middleInWindow(const QQuickItem& item) { return item.mapToScene(item.boundingRect().center()); }

// What is scrolled out of sight is as free as the view that it stands in.
bool isInReachOfFingers(const QQuickItem& item) {
    // judged is what has to be in sight in place of the item. A row scrolled out of its list is
    // replaced by the list, whose own middle then has to pass the clips further out. A clip that
    // does not scroll hides the row for good, so the answer is false.
    const auto* judged = &item;
    for (const auto* around = item.parentItem(); around; around = around->parentItem()) {
        if (!around->clip() || around->boundingRect().contains(around->mapFromScene(middleInWindow(*judged)))) continue;
        if (!around->inherits("QQuickFlickable") || !around->property("interactive").toBool()) return false;
        judged = around;
    }
    // The middle of a veil lies under its popup's card.
    const bool isVeil = item.objectName() == "overlay" || item.objectName() == "blocker";
    return QRectF({}, item.window()->size()).contains(middleInWindow(*judged)) && (isVeil || !isCovered(*judged));
}

QStringList textsIn(const QQuickItem& item) {
    if (!item.isVisible()) return {};
    if (item.inherits("QQuickText")) return {item.property("text").toString().left(40)};
    QStringList texts;
    for (const auto* child : item.childItems()) texts += textsIn(*child);
    texts.removeAll("");
    return texts;
}

void collectBoxes(SpaceNode& node, std::vector<SpaceNode*>& to) {
    if (!node.IsActiveSelf()) return;
    if (const auto* collider = node.Get<Collider>(); collider && collider->GetBox() && collider->OnPointer.Count()) to.push_back(&node);
    for (auto* child : node.Children()) collectBoxes(*child, to);
}
}

QJsonObject Touchables::List() {
    dynamic_cast<Panel&>(*Stage::Now().Top()).LayOut();
    found.clear();
    QStringList shown;
    QJsonArray touchables;
    Collect(*window.contentItem(), {}, shown, touchables);
    CollectThings(touchables);
    // While input is blocked the list is empty, although found is filled.
    return {{"shown", QJsonArray::fromStringList(shown)}, {"touchables", Input::IsBlocked() ? QJsonArray() : touchables}};
}

void Touchables::Collect(QQuickItem& item, const QString& path, QStringList& shown, QJsonArray& to) {
    if (!item.isVisible() || !item.isEnabled()) return;
    auto name = path;
    if (const auto own = item.objectName(); !own.isEmpty()) {
        const bool begins = isScreenOrPopup(item);
        if (begins) shown << own;
        // A screen, a popup or a name starting with Layer begins the path anew; others are
        // appended, as in Home > card > play. Unnamed items pass the path on unchanged.
        name = begins || path.isEmpty() || own.startsWith("Layer") ? own : path + " > " + own;
    }
    if (const auto kind = kindOfTouchable(item); !kind.isEmpty() && !item.size().isEmpty() && isInReachOfFingers(item)) {
        found.push_back({.item = &item});
        to.append(QJsonObject{
            {"name", name}, {"text", kind == "button" || kind == "area" ? textsIn(item).join('|') : QString()}, {"kind", kind}});
    }
    for (auto* child : item.childItems()) Collect(*child, name, shown, to);
}

void Touchables::CollectThings(QJsonArray& to) {
    const auto* eye = Space::Now() ? Space::Now()->Camera() : nullptr;
    if (!eye) return;
    constexpr double armsLength = 6; // metres
    std::vector<SpaceNode*> things;
    collectBoxes(Space::Now()->Node(), things);
    for (const auto* thing : things) {
        const auto middle = Visitor::MiddleOf(*thing);
        const auto onCanvas = eye->CanvasPointOf(middle);
        if (!onCanvas || middle.DistanceTo(eye->Node().Position()) > armsLength) continue;
        const auto point = (*onCanvas * Device::Now().Profile().CanvasScale()).toPoint();
        const auto* over = touchAreaAt(window, point);
        // A thing counts only where a touch area lies over its middle, and that area must not be a
        // button, which would take the press for itself.
        if (!QRect({}, window.size()).contains(point) || !over || dynamic_cast<const Button*>(over)) continue;
        found.push_back({.point = point});
        to.append(QJsonObject{{"name", thing->Name()}, {"text", thing->look.text}, {"kind", "thing"}});
    }
}

QPoint Touchables::Reach(int index, const QJsonValue& at) {
    const auto& [item, point] = found.at(std::size_t(index));
    if (!item) return point;
    // at holds fractions of the item's size: [0.25, 0.5] on 200 by 80 is the point 50, 40. Without
    // it the middle is taken.
    const auto spot =
        at.isArray() ? QPointF(item->width() * at[0].toDouble(), item->height() * at[1].toDouble()) : item->boundingRect().center();
    // The inner scroll views move before the outer ones. item is tested again at each turn and
    // after the loop, because a reveal can take it away.
    for (auto* above = item->parentItem(); above && item; above = above->parentItem()) {
        auto* scroll = qobject_cast<ScrollViewItem*>(above);
        if (!scroll || (scroll->boundingRect().contains(scroll->mapFromItem(item, spot)) && !isCovered(*item))) continue;
        // A quarter of the height, at most 300: 800 gives 200 and 2000 gives 300.
        scroll->reveal(item, scroll->IsHorizontal() ? 0 : std::min(300., scroll->height() / 4));
    }
    if (!item) return point;
    const auto reached = item->mapToScene(spot).toPoint();
    return {std::clamp(reached.x(), 1, window.width() - 1), std::clamp(reached.y(), 1, window.height() - 1)};
}

void Touchables::Do(const QString& gesture, const QJsonObject& how) {
    if (gesture == "lift") return user.FingerUp();
    // Reach may scroll, so it has to come before the press.
    const auto from = Reach(how["index"].toInt(), how["at"]);
    QTest::mousePress(&window, Qt::LeftButton, {}, from);
    user.FingerTo(from);
    if (gesture == "drag") {
        for (int held = 0; held < how["hold"].toInt(); ++held) frame();
        QPoint to(int(window.width() * how["to"][0].toDouble()), int(window.height() * how["to"][1].toDouble()));
        if (how.contains("onto"))
            if (const auto& onto = found.at(std::size_t(how["onto"].toInt())).item) to = middleInWindow(*onto).toPoint();
        constexpr int steps = 6;
        for (int step = 1; step <= steps; ++step) {
            // Multiplying before dividing makes the last step land exactly on the target; a drag
            // of 90 px goes by 15. A frame follows steps 3 and 6.
            user.FingerTo(from + (to - from) * step / steps);
            if (step % 3 == 0) frame();
        }
    }
    if (!how["stays"].toBool()) user.FingerUp();
    // Typing comes after the finger is up, since the keys go to the window and the tap is what
    // puts the field in focus.
    if (gesture == "type") Type(how["text"].toString());
}

// In place of what is there. What is long or no plain letter is pasted.
void Touchables::Type(const QString& text) {
    // Selecting the whole text first makes the next key or paste replace it; for an empty text
    // Backspace has to do that.
    QTest::keyClick(&window, Qt::Key_A, Qt::ControlModifier);
    if (text.isEmpty()) return user.Key(Qt::Key_Backspace);
    if (text.size() > 10 || std::ranges::any_of(text, [](QChar letter) { return letter < u' ' || letter > u'~'; })) {
        Device::Now().SetClipboardText(text);
        return QTest::keyClick(&window, Qt::Key_V, Qt::ControlModifier);
    }
    for (const QChar letter : text) QTest::sendKeyEvent(QTest::Click, &window, Qt::Key_unknown, QString(letter), Qt::NoModifier);
}

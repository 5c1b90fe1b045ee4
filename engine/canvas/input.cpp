/*
 * Holds input back or watches it with event filters: two on the application that swallow events,
 * and two on the window that note held keys and the last press. One flag asks for a block and
 * another suspends it; updateInputBlocker turns the pair into a filter that exists or does not,
 * and IsBlocked reads just that pointer. Follow has to run before IsDown can report a key or
 * IgnoreSecondTap can take effect.
 */
#include "engine/canvas/input.h"
#include <QGuiApplication>
#include <QKeyEvent>
#include <QLineF>
#include <QPointer>
#include <QQuickItem>
#include <QQuickWindow>
#include <QSet>
#include <optional>
#include "engine/canvas/widgets.h"
#include "engine/scene/stage.h"
#include "engine/scene/tween.h"

namespace {
struct InputBlocker final : QObject {
    bool eventFilter(QObject* receiver, QEvent* event) override {
        // A filter on the application sees the events of all objects. What is stopped at the
        // window reaches no item in it.
        if (!receiver->isWindowType()) return false;
        switch (event->type()) {
            case QEvent::MouseButtonPress:
            case QEvent::MouseButtonDblClick:
            case QEvent::TouchBegin:
            case QEvent::Wheel:
                return true;
            case QEvent::KeyPress: {
                const int key = static_cast<QKeyEvent*>(event)->key();
                return key != Qt::Key_Escape && key != Qt::Key_Back; // whether one may go back is decided elsewhere
            }
            default:
                return false;
        }
    }
};
InputBlocker* inputBlocker = nullptr;
bool inputBlockWanted = false, systemDialogOpen = false;

void updateInputBlocker() {
    bool blocked = inputBlockWanted && !systemDialogOpen;
    // Without this, a second filter would overwrite the pointer to the first, which could then not
    // be removed.
    if (blocked == Input::IsBlocked()) return;
    // Deleting a QObject also ends its work as a filter, so the other branch needs no removal.
    if (blocked)
        qApp->installEventFilter(inputBlocker = new InputBlocker);
    else
        delete std::exchange(inputBlocker, nullptr);
}

struct SecondFingerBlocker final : QObject {
    using QObject::QObject;
    bool eventFilter(QObject* receiver, QEvent* event) override {
        if (event->type() != QEvent::TouchUpdate || !receiver->isWindowType()) return false;
        auto* touch = static_cast<QTouchEvent*>(event);
        // Such an update holds a newly pressed point. If a finger lifts in the same event it is
        // let through, or that release would be lost.
        return touch->isBeginEvent() && !touch->isEndEvent();
    }
};
QPointer<SecondFingerBlocker> secondFingerBlocker;

struct HeldKeys final : QObject {
    explicit HeldKeys(QQuickWindow& w) : QObject(&w), window(w) { w.installEventFilter(this); }
    bool eventFilter(QObject*, QEvent* event) override {
        if (event->type() == QEvent::FocusOut) down.clear(); // their release goes to another window
        if (event->type() != QEvent::KeyPress && event->type() != QEvent::KeyRelease) return false;
        const auto& key = static_cast<QKeyEvent&>(*event);
        // A key that is held may repeat its release too, so only one that is no auto-repeat
        // counts.
        if (key.type() == QEvent::KeyPress)
            down.insert(key.key());
        else if (!key.isAutoRepeat())
            down.remove(key.key());
        return false;
    }
    QQuickWindow& window;
    QSet<int> down;
};
QPointer<HeldKeys> heldKeys;

struct LastPress final : QObject {
    explicit LastPress(QQuickWindow& w) : QObject(&w) { w.installEventFilter(this); }
    bool eventFilter(QObject*, QEvent* event) override {
        switch (event->type()) {
            case QEvent::MouseButtonPress:
            case QEvent::MouseButtonDblClick:
            case QEvent::TouchBegin:
                return IsSecondTap(static_cast<QPointerEvent*>(event)->points().first().position());
            case QEvent::KeyPress:
                return IsSecondKey(static_cast<QKeyEvent*>(event)->key());
            default:
                return false;
        }
    }
    // A swallowed tap leaves the place as it was. After one at x = 100, a tap at 130 is lost, and
    // one at 150 passes, being 50 away from the first.
    bool IsSecondTap(QPointF at) {
        constexpr double fingertip = 40;
        if (guard.IsActive() && place && QLineF(*place, at).length() < fingertip) return true;
        place = at;
        return false;
    }
    // Of the keys that press buttons. Whatever is typed between two of them makes them two presses.
    bool IsSecondKey(int pressed) {
        // Noted even while the guard is idle, so that a guard started later has a press to compare
        // with.
        const bool isSame = std::exchange(key, pressed) == pressed;
        return isSame && guard.IsActive() && (key == Qt::Key_Return || key == Qt::Key_Enter || key == Qt::Key_Space);
    }
    std::optional<QPointF> place; // in the window
    int key = 0;
    Tween guard;
};
QPointer<LastPress> lastPress;

DropDown* openDropDownBelow(SceneNode& node) {
    // An inactive node hides all below it, so a list left open in there is not found.
    if (!node.IsActiveSelf()) return nullptr;
    if (auto* dropDown = dynamic_cast<DropDown*>(&node); dropDown && dropDown->IsOpen()) return dropDown;
    for (auto* child : node.Children())
        if (auto* found = openDropDownBelow(*child)) return found;
    return nullptr;
}
}

bool Input::IsBlocked() { return inputBlocker; }

void Input::SetBlocked(bool blocked) {
    inputBlockWanted = blocked;
    updateInputBlocker();
}

void Input::SetSystemDialogOpen(bool open) {
    // The wanted block is kept, and takes effect again when the dialogue closes.
    systemDialogOpen = open;
    updateInputBlocker();
}

bool Input::IsMultiTouchEnabled() { return !secondFingerBlocker; }

void Input::SetMultiTouchEnabled(bool enabled) {
    if (enabled == IsMultiTouchEnabled()) return;
    if (enabled)
        delete secondFingerBlocker;
    else
        qApp->installEventFilter(secondFingerBlocker = new SecondFingerBlocker(qApp));
}

bool Input::CloseOpenList() {
    auto* top = Stage::Now().Top();
    auto* dropDown = top ? openDropDownBelow(*top) : nullptr;
    if (dropDown) dropDown->SetOpen(false);
    return dropDown;
}

void Input::Follow(QQuickWindow& window) {
    // Both belong to the window and go with it. The QPointers are then null, which their users
    // check.
    heldKeys = new HeldKeys(window);
    lastPress = new LastPress(window);
}

void Input::IgnoreSecondTap() {
    constexpr double seconds = 0.3;
    auto* top = Stage::Now().Top();
    if (!lastPress || !top) return;
    // The former guard ends first, so that the time counts from this call.
    lastPress->guard.Kill();
    lastPress->guard = Tween::Run(*top, seconds, nullptr).HearsTouches();
}

bool Input::IsDown(Key key) {
    // In the order of Input::Key, whose value is the index.
    constexpr Qt::Key codes[] = {Qt::Key_Up, Qt::Key_Down, Qt::Key_Left, Qt::Key_Right, Qt::Key_W, Qt::Key_A, Qt::Key_S, Qt::Key_D};
    if (IsBlocked() || !heldKeys || !heldKeys->down.contains(codes[int(key)])) return false;
    const auto* focused = heldKeys->window.activeFocusItem();
    return !focused || !(focused->inherits("QQuickTextInput") || focused->inherits("QQuickTextEdit"));
}

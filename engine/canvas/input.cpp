#include "engine/canvas/input.h"
#include <QGuiApplication>
#include <QKeyEvent>
#include <QPointer>
#include "engine/canvas/widgets.h"
#include "engine/scene/stage.h"

namespace {
struct InputBlocker final : QObject {
    bool eventFilter(QObject* receiver, QEvent* event) override {
        if (!receiver->isWindowType()) return false;
        switch (event->type()) {
            case QEvent::MouseButtonPress:
            case QEvent::MouseButtonDblClick:
            case QEvent::TouchBegin:
            case QEvent::Wheel:
                return true;
            case QEvent::KeyPress:
                return static_cast<QKeyEvent*>(event)->key() != Qt::Key_Escape;
            default:
                return false;
        }
    }
};
InputBlocker* inputBlocker = nullptr;
bool inputBlockWanted = false, systemDialogOpen = false;

void updateInputBlocker() {
    bool blocked = inputBlockWanted && !systemDialogOpen;
    if (blocked == Input::IsBlocked()) return;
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
        return touch->isBeginEvent() && !touch->isEndEvent();
    }
};
QPointer<SecondFingerBlocker> secondFingerBlocker;

DropDown* openDropDownBelow(SceneNode& node) {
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

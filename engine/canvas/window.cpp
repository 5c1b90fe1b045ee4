#include "engine/canvas/window.h"
#include <QQmlEngine>
#include <QQuickWindow>
#include <QSet>
#include <QTimer>
#include "engine/canvas/frame_pace.h"
#include "engine/canvas/input.h"
#include "engine/canvas/items/touch_item.h"
#include "engine/device/device.h"
#include "engine/scene/stage.h"
#include "engine/space/space_picture.h"

// What stands in a scrolling view comes into sight with the focus, so it is as free as that view.
static bool isInReachOfKeys(const QQuickItem& item) {
    const auto* judged = &item;
    for (const auto* around = item.parentItem(); around; around = around->parentItem())
        if (around->inherits("QQuickFlickable")) judged = around;
    return item.activeFocusOnTab() && !isCovered(*judged);
}

// Qt's own tab key would go on to what lies under a popup or under another screen.
static void moveFocusOn(QQuickWindow& window, bool forward) {
    auto* item = window.activeFocusItem() ? window.activeFocusItem() : window.contentItem();
    for (QSet<QQuickItem*> passed; item && !passed.contains(item);) {
        passed << item;
        item = item->nextItemInFocusChain(forward);
        if (item && isInReachOfKeys(*item)) return item->forceActiveFocus(forward ? Qt::TabFocusReason : Qt::BacktabFocusReason);
    }
}

// Qt would make machine code of every binding at its third run, which costs a new screen more than it ever saves.
static QQmlEngine* newQmlEngine() {
    qputenv("QV4_JIT_CALL_THRESHOLD", "300");
    return new QQmlEngine;
}

Window::Window() : engine(newQmlEngine()), window(new QQuickWindow), canvas(new PanelItem(window->contentItem())), life(Make<Object>()) {
    engine->addImportPath(QStringLiteral("qrc:/"));
    canvas->setObjectName(QStringLiteral("canvas"));
    canvas->setTransformOrigin(QQuickItem::TopLeft);
    spacePicture = std::make_unique<SpacePicture>(*canvas, *engine);
    FollowProfile();
    Device::Now().OnChanged.Add({life.get(), [this] { FollowProfile(); }});
    window->installEventFilter(this);
    Input::FollowKeysOf(*window);
    connect(window.get(), &QWindow::activeChanged, this, [this] { Device::Now().Focus(window->isActive()); });
    connect(window.get(), &QWindow::windowStateChanged, this, [](auto state) { Device::Now().Pause(state == Qt::WindowMinimized); });
    Stage::Now().SetTop(&static_cast<PanelItem*>(canvas)->Node());
}

Window::~Window() {
    window->removeEventFilter(this);
    window->disconnect(this);
    Stage::Now().Clear();
}

void Window::FollowProfile() {
    auto profile = Device::Now().Profile();
    canvas->setScale(profile.CanvasScale());
    canvas->setSize(profile.CanvasSize());
    if (std::exchange(fullScreen, profile.fullScreen) != profile.fullScreen)
        window->setWindowState(fullScreen ? Qt::WindowFullScreen : Qt::WindowNoState);
    else if (window->size() != profile.size)
        window->resize(profile.size);
}

bool Window::eventFilter(QObject*, QEvent* event) {
    switch (event->type()) {
        case QEvent::Resize:
            Device::Now().Resize(window->size()); // the event's own may be out of date
            return false;
        case QEvent::Close:
            Device::Now().Quit();
            return false;
        case QEvent::KeyPress:
        case QEvent::KeyRelease: {
            auto& key = static_cast<QKeyEvent&>(*event);
            if (key.type() == QEvent::KeyPress && (key.key() == Qt::Key_Tab || key.key() == Qt::Key_Backtab)) {
                moveFocusOn(*window, key.key() == Qt::Key_Tab && !key.modifiers().testFlag(Qt::ShiftModifier));
                return true;
            }
            if (key.key() != Qt::Key_Escape && key.key() != Qt::Key_Back) return false;
            if (key.type() == QEvent::KeyRelease && !key.isAutoRepeat()) Device::Now().PressBack();
            return true;
        }
        default:
            return false;
    }
}

void Window::Show() { window->setVisible(true); }

void Window::Hide() { window->setVisible(false); }

// The first picture comes before the first step, which may take long; but a window that is not drawn must run, too.
void Window::Run() {
    auto* pace = new FramePace(*window, this);
    const auto once = Qt::ConnectionType(Qt::QueuedConnection | Qt::SingleShotConnection);
    connect(window.get(), &QQuickWindow::frameSwapped, pace, &FramePace::Start, once);
    QTimer::singleShot(std::chrono::seconds(1), pace, &FramePace::Start);
}

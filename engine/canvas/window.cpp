#include "engine/canvas/window.h"
#include <QIcon>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QScreen>
#include <QSet>
#include <QTimer>
#include "engine/canvas/frame_pace.h"
#include "engine/canvas/grown_ground.h"
#include "engine/canvas/input.h"
#include "engine/canvas/items/touch_item.h"
#include "engine/device/device.h"
#include "engine/device/process.h"
#include "engine/scene/background.h"
#include "engine/scene/stage.h"

// What stands in a scrolling view comes into sight with the focus, so it is as free as that view. Pages that are swiped do not.
static bool isInReachOfKeys(const QQuickItem& item) {
    const auto* judged = &item;
    for (const auto* around = item.parentItem(); around; around = around->parentItem()) {
        if (!around->inherits("QQuickFlickable")) continue;
        if (around->property("revealsFocus").toBool())
            judged = around;
        else if (!around->contains(around->mapFromItem(judged, judged->boundingRect().center())))
            return false;
    }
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
    if (qEnvironmentVariableIsSet(Window::withoutOpenGL)) QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
    qputenv("QV4_JIT_CALL_THRESHOLD", "300");
    return new QQmlEngine;
}

// How to draw is settled before the first window shows whether that works.
static void drawWithoutOpenGL() {
    if (qEnvironmentVariableIsSet(Window::withoutOpenGL)) qFatal("The window cannot be drawn");
    Process::StartAgainWith(Window::withoutOpenGL);
}

Window::Window() : engine(newQmlEngine()), window(new QQuickWindow), canvas(new PanelItem(window->contentItem())), life(Make<Object>()) {
    engine->addImportPath(QStringLiteral("qrc:/"));
    canvas->setObjectName(QStringLiteral("canvas"));
    canvas->setTransformOrigin(QQuickItem::TopLeft);
    FollowProfile();
    Device::Now().OnChanged.Add({life.get(), [this] { FollowProfile(); }});
    Device::Now().OnCall.Add({life.get(), [this] { ComeForward(); }});
    connect(window.get(), &QQuickWindow::sceneGraphError, &drawWithoutOpenGL);
    connect(window.get(), &QQuickWindow::colorChanged, this, [this](const QColor& color) { setGrownGround(*window, color); });
    refusal.setInterval(300);
    refusal.setSingleShot(true);
    connect(&refusal, &QTimer::timeout, this, [this] { Device::Now().Resize(window->size()); }); // what the desktop has made of it
    connect(window.get(), &QQuickWindow::activeFocusItemChanged, this, &Window::WatchUserOfKeys);
    window->installEventFilter(this);
    Input::Follow(*window);
    connect(window.get(), &QWindow::activeChanged, this, [this] { Device::Now().Focus(window->isActive()); });
    connect(window.get(), &QWindow::windowStateChanged, this, [](auto state) { Device::Now().Pause(state == Qt::WindowMinimized); });
    Stage::Now().SetTop(&static_cast<PanelItem*>(canvas)->Node());
}

// Without OpenGL Qt Quick frees its copy of a picture with the frame after, so it needs one more. A check for leaks would
// otherwise look up each of them, for a second.
static void freePictures(QQuickWindow& window) {
    if (window.rendererInterface()->graphicsApi() != QSGRendererInterface::Software) return;
    window.releaseResources();
    window.grabWindow();
}

Window::~Window() {
    window->removeEventFilter(this);
    window->disconnect(this);
    Stage::Now().Clear();
    freePictures(*window);
}

void Window::TellState() {
    Device::Now().Pause(window->windowState() == Qt::WindowMinimized);
    Device::Now().Focus(window->isActive());
}

void Window::FollowProfile() {
    auto profile = Device::Now().Profile();
    canvas->setScale(profile.CanvasScale());
    canvas->setSize(profile.CanvasSize());
    if (std::exchange(fullScreen, profile.fullScreen) != profile.fullScreen)
        window->setWindowState(fullScreen ? Qt::WindowFullScreen : Qt::WindowNoState);
    else if (window->size() != profile.size)
        TakeSize(profile.size);
}

// Turned, it would stick out of the screen at the edge. Turned back, it stands where it stood.
void Window::TakeSize(QSize size) {
    if (!window->isVisible()) return window->resize(size);
    if (window->position() != standsNow) stood = window->position();
    const QRect free = window->screen()->availableGeometry().marginsRemoved(window->frameMargins());
    const auto within = [](int at, int start, int length, int room) { return std::max(start, std::min(at, start + room - length)); };
    standsNow = {within(stood.x(), free.x(), size.width(), free.width()), within(stood.y(), free.y(), size.height(), free.height())};
    window->setGeometry({standsNow, size});
    refusal.start();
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
            if (key.isAutoRepeat()) return true;
            const bool wasBackDown = std::exchange(isBackDown, key.type() == QEvent::KeyPress);
            if (wasBackDown && !isBackDown) Device::Now().PressBack();
            return true;
        }
        case QEvent::FocusOut:
            isBackDown = false; // the release goes to another window
            return false;
        default:
            return false;
    }
}

void Window::FitScreen() {
    constexpr QSize frame(10, 40); // the desktop tells only when it shows
    const QSize room = window->screen()->availableSize() - frame;
    Device::Now().Change([&](DeviceProfile& p) {
        const double share = double(std::min(room.width(), room.height())) / std::max(p.size.width(), p.size.height()); // either way up
        if (share >= 1) return;
        p.size *= share;
        p.pixelsPerPoint /= share; // it is the same device, drawn smaller
    });
}

// What is no longer seen lets go of the keys, so that the page in front can take them.
void Window::WatchUserOfKeys() {
    disconnect(userOfKeys);
    auto* user = window->activeFocusItem();
    const auto letGo = [user] {
        if (!user->isVisible()) user->setFocus(false);
    };
    if (user && user != window->contentItem()) userOfKeys = connect(user, &QQuickItem::visibleChanged, this, letGo);
}

// A desktop brings a window to the front only when it asks with a time after the user's last input. Qt takes that of the last
// event that the window got, which may be old. Setting the title brings a new one.
void Window::ComeForward() {
    window->setTitle(window->title());
    QTimer::singleShot(50, this, [this] {
        window->setWindowStates(window->windowStates() & ~Qt::WindowMinimized);
        window->raise();
        window->requestActivate();
    });
}

void Window::Show() { window->setVisible(true); }

void Window::Hide() { window->setVisible(false); }

// The first picture comes before the first step, which may take long; but a window that is not drawn must run, too.
void Window::Run() {
    const auto showIcon = [this](const QImage& picture) { window->setIcon(QPixmap::fromImage(picture)); };
    Stage::Post([this, showIcon] { // after the first picture
        Background::Run([] { return QImage(":/art/palace.webp"); }, {life.get(), showIcon});
        setGrownGround(*window, window->color());
    });
    auto* pace = new FramePace(*window, this);
    const auto once = Qt::ConnectionType(Qt::QueuedConnection | Qt::SingleShotConnection);
    connect(window.get(), &QQuickWindow::frameSwapped, pace, &FramePace::Start, once);
    QTimer::singleShot(std::chrono::seconds(1), pace, &FramePace::Start);
}

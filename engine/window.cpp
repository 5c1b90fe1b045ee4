/*
 * Owns the QML engine, the window and a canvas that is the stage's top node. Fit rescales the
 * canvas whenever the window's width or height changes, and Run has a timer pass the measured time
 * between ticks to the stage.
 */
#include "engine/window.h"
#include <QElapsedTimer>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QTimer>
#include "engine/items/scene_item.h"
#include "engine/stage.h"

Window::Window(QSize size) : engine(new QQmlEngine), window(new QQuickWindow), canvas(new PanelItem(window->contentItem())) {
    engine->addImportPath(QStringLiteral("qrc:/"));
    canvas->setObjectName(QStringLiteral("canvas"));
    canvas->setTransformOrigin(QQuickItem::TopLeft);
    window->resize(size);
    connect(window.get(), &QQuickWindow::widthChanged, this, &Window::Fit);
    connect(window.get(), &QQuickWindow::heightChanged, this, &Window::Fit);
    Fit();
    Stage::Now().SetTop(&static_cast<PanelItem*>(canvas)->Node());
}
Window::~Window() {
    Stage::Now().SetTop(nullptr);
    Stage::Now().Step(0); // what was on it leaves while everything is still there
}
void Window::Fit() {
    QSizeF size = window->size();
    QSizeF visible = size.width() > size.height() ? QSizeF(2436, 1125) : QSizeF(1125, 2436);
    // The smaller ratio keeps the whole area in view and the canvas takes the spare length: 2250
    // by 6000 gives min(2, 2.46) = 2, so a canvas of 1125 by 3000.
    double scale = std::min(size.width() / visible.width(), size.height() / visible.height());
    if (scale <= 0) return;
    canvas->setScale(scale);
    canvas->setSize(size / scale);
}
void Window::Show() { window->show(); }
void Window::Run() {
    auto* timer = new QTimer(this);
    timer->setTimerType(Qt::PreciseTimer);
    connect(timer, &QTimer::timeout, this, [since = std::make_shared<QElapsedTimer>()] {
        // The first tick has none before it and steps by 0.
        double seconds = since->isValid() ? double(since->nsecsElapsed()) / 1e9 : 0;
        since->start();
        Stage::Now().Step(seconds);
    });
    timer->start(16);
}

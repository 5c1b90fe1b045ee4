#pragma once
#include <QObject>
#include <memory>

class QQmlEngine;
class QQuickItem;
class QQuickWindow;
class Stage;

// The app's window: a canvas 1125 units wide on a phone, on which at least 1125 by 2436 units are always visible, and
// the clock that steps the stage.
class Window : public QObject {
    Q_OBJECT
public:
    explicit Window(QSize size);
    ~Window() override;
    void Show();
    void Run(); // steps the stage from now on; a test steps it by hand instead
    QQuickWindow& Surface() { return *window; }
    QQmlEngine& Engine() { return *engine; }

private:
    void Fit();
    std::unique_ptr<QQmlEngine> engine;
    std::unique_ptr<QQuickWindow> window;
    QQuickItem* canvas;
};

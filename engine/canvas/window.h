#pragma once
#include <QObject>
#include <QPoint>
#include <QTimer>
#include <memory>

class Object;
class QQmlEngine;
class QQuickItem;
class QQuickWindow;
class SpacePicture;

// The device's screen: a window that follows the profile and holds the canvas. Resizing it changes the profile, Escape
// is the back key, minimising is a pause, closing is quitting.
class Window : public QObject {
    Q_OBJECT
public:
    Window();
    ~Window() override;
    void FitScreen(); // before it shows: its own size is no larger than there is room for
    void Show();
    void Hide();
    void Run(); // steps the stage from now on; a test steps it by hand instead
    QQuickWindow& Surface() { return *window; }
    QQmlEngine& Engine() { return *engine; }

private:
    bool eventFilter(QObject* watched, QEvent* event) override;
    void FollowProfile();
    void TakeSize(QSize size);
    void ComeForward();
    void WatchUserOfKeys();
    std::unique_ptr<QQmlEngine> engine;
    std::unique_ptr<QQuickWindow> window;
    QQuickItem* canvas;
    std::shared_ptr<Object> life;
    std::unique_ptr<SpacePicture> spacePicture;
    bool fullScreen = false;
    QMetaObject::Connection userOfKeys;
    QTimer refusal;          // a moment after the window has asked for a size
    QPoint stood, standsNow; // before it was turned, and since
};

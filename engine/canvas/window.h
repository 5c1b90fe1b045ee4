#pragma once
#include <QObject>
#include <QPoint>
#include <QTimer>
#include <memory>

class Object;
class QQmlEngine;
class QQuickItem;
class QQuickWindow;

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
    void TellState(); // whether it is minimised and in front, for whoever has not heard the last change
    void Run();       // steps the stage from now on; a test steps it by hand instead
    QQuickWindow& Surface() { return *window; }
    QQuickItem& Canvas() { return *canvas; }
    QQmlEngine& Engine() { return *engine; }

    // Set for a run in which the window cannot draw in three dimensions, though it should.
    static constexpr const char* withoutOpenGL = "QUORVIA_WITHOUT_OPENGL";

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
    bool fullScreen = false;
    bool isBackDown = false; // a key that was pressed in another window, or for the input method, may be released here
    QMetaObject::Connection userOfKeys;
    QTimer refusal;          // a moment after the window has asked for a size
    QPoint stood, standsNow; // before it was turned, and since
};

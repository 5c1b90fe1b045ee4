/*
 * Sets a window's X11 background pixel through a function looked up in the xcb library at run
 * time, and returns without effect on other platforms or before the native window exists.
 */
#include "engine/canvas/grown_ground.h"
#include <QColor>
#include <QGuiApplication>
#include <QWindow>
#include "engine/device/late_library.h"

namespace {
struct XLibrary : LateLibrary {
    XLibrary() : LateLibrary("xcb", 1) {}
    using LateLibrary::isComplete;
    using Change = quint32 (*)(xcb_connection_t*, quint32 window, quint32 mask, const quint32* values);
    Change changeWindow = Find<Change>("xcb_change_window_attributes");
};
}

void setGrownGround(const QWindow& window, const QColor& color) {
    const auto* x = qGuiApp->nativeInterface<QNativeInterface::QX11Application>();
    if (!x || !x->connection() || !window.handle()) return;
    // Looked up by the first call that gets this far and kept for the later ones.
    static const XLibrary library;
    constexpr quint32 background = 2; // XCB_CW_BACK_PIXEL
    const quint32 pixel = color.rgb();
    if (library.isComplete) library.changeWindow(x->connection(), quint32(window.winId()), background, &pixel);
}

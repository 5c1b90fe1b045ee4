#pragma once

class QWindow;
class QColor;

// What a window shows where it has grown, until the app has drawn it anew. X fills that with the window's own background,
// which Qt leaves white. Elsewhere this does nothing.
void setGrownGround(const QWindow& window, const QColor& color);

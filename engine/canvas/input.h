#pragma once

class QQuickWindow;

// The one switch over everything a finger or a keyboard can do in the window. The back key is never stopped, and a
// touch that has begun may end.
struct Input {
    static void SetBlocked(bool blocked);
    static bool IsBlocked();
    // A dialogue that stands for one of the system's covers the app: no block holds while it is open.
    static void SetSystemDialogOpen(bool open);
    // While off, a finger that joins another is ignored. At first it is on.
    static void SetMultiTouchEnabled(bool enabled);
    static bool IsMultiTouchEnabled();
    // Something else lies under the finger from now on. The second tap of a double one was not meant for it, and is lost, as
    // is the second Enter or Space.
    static void IgnoreSecondTap();
    // A drop-down's open list lies above everything, so the back key is first its own. False when none is open.
    static bool CloseOpenList();

    // The keys to walk with. None is down while input is blocked or a field has the focus.
    enum class Key { Up, Down, Left, Right, W, A, S, D };
    static bool IsDown(Key key);
    static void Follow(QQuickWindow& window);
};

#pragma once

namespace ui {

// How a screen moves when it comes in or goes out.
enum class Transition {
    Unknown = -1, // none was given
    NoAnimation = 0,
    BottomToTop = 1,
    RightToLeft = 2,
    TopToBottom = 3,
    LeftToRight = 4,
    Custom = 5 // the view's own
};

// The way back. Unknown and Custom have none, and throw.
Transition Invert(Transition transition);

enum class TransitionKind { Appear = 1, Disappear = 2 };

// How a shown screen treats the one below it.
enum class ScreenBehavior {
    None = 0,
    Replace = 1,          // hides it
    OpenInBackground = 2, // goes behind everything, without a word
    OpenOnTop = 3         // leaves it active
};
}

/*
 * Swaps each of the four directions for its opposite, so inverting twice gives the first value
 * back, and leaves NoAnimation as it is.
 */
#include "ui/screens/transition.h"
#include <stdexcept>
#include <string>

namespace ui {

Transition Invert(Transition t) {
    switch (t) {
        case Transition::NoAnimation:
            return t;
        case Transition::BottomToTop:
            return Transition::TopToBottom;
        case Transition::RightToLeft:
            return Transition::LeftToRight;
        case Transition::TopToBottom:
            return Transition::BottomToTop;
        case Transition::LeftToRight:
            return Transition::RightToLeft;
        // Also catches a number cast to Transition that is none of its values.
        default:
            throw std::out_of_range("transition " + std::to_string(int(t)) + " has no way back");
    }
}
}

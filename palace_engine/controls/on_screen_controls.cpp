/*
 * Finds whether a control of the kind can be reached; a screen that has none of that kind also
 * counts as reachable.
 */
#include "palace_engine/controls/on_screen_controls.h"
#include "engine/canvas/reach.h"

namespace palace_engine {

bool OnScreenControls::IsWithinReach(Control control) {
    bool hasControls = false;
    for (const auto* one : all) {
        const auto* surface = one->SurfaceFor(control);
        if (surface && isWithinReach(*surface)) return true;
        hasControls = hasControls || surface;
    }
    return !hasControls;
}
}

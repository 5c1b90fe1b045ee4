/*
 * Answers from the weakly held view whether an instance exists, is enabled or moves; one without a
 * node counts as destroyed.
 */
#include "ui/screens/screen_info.h"
#include "ui/screens/screen_view.h"

namespace ui {

bool ScreenInfo::Destroyed() const {
    auto view = View.lock();
    return !view || !view->HasNode() || view->Node().IsDestroying();
}

bool ScreenInfo::IsLive() const { return !Destroyed() && View.lock()->Enabled(); }

bool ScreenInfo::InTransition() const { return !Destroyed() && View.lock()->InTransition(); }
}

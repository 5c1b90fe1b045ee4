#pragma once
#include <memory>
#include "ui/screens/transition.h"

namespace ui {
class ScreenBase;
class ScreenViewBase;

// One instance of a screen, shared by its view, the list of what is on the scene, and the history, which outlives it.
struct ScreenInfo {
    const ScreenBase* Screen = nullptr;
    std::weak_ptr<ScreenViewBase> View;
    // How it was last shown.
    ScreenBehavior Behavior = ScreenBehavior::None;
    ui::Transition Transition = ui::Transition::NoAnimation;

    bool Destroyed() const;
    bool IsLive() const; // active in the scene
    bool InTransition() const;
};
}

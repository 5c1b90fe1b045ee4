#pragma once
#include <algorithm>
#include <array>
#include "ui/screens/screens_controller.h"

namespace ui {

// Where the main menu leads: who is on one of these is in no lesson, no palace and no form.
inline constexpr std::array<const Screen<>*, 4> mainScreens{&Screens::MicroLessons, &Screens::MemoryPalaces, &Screens::Transfer,
                                                            &Screens::Profile};

inline bool isMainScreen(const ScreenBase* screen) { return std::ranges::find(mainScreens, screen) != mainScreens.end(); }

inline bool isOnMainScreen(const IScreensController& screens) {
    return std::ranges::any_of(mainScreens, [&](auto* screen) { return screens.CheckScreenIsActive(*screen); });
}

// And is on the way to no other, nor does one lie over it.
inline bool isMainScreenOnTop(const IScreensController& screens) {
    return std::ranges::any_of(mainScreens, [&](auto* screen) { return screens.CheckScreenIsOnTop(*screen); });
}
}

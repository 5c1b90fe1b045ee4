#pragma once
#include "framework/core/listeners.h"

namespace ui {

enum class ThemeType { Light = 0, Dark = 1 };

// The look that the app has now. Templates follow it by themselves.
class Theme {
public:
    static ThemeType Current() { return current; }
    static void SetTheme(ThemeType theme);
    inline static Signal<ThemeType> OnChanged;

private:
    inline static ThemeType current = ThemeType::Light;
};
}

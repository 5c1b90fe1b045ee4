/*
 * Keeps the current theme and, only on a real change, switches Appearance before it tells the
 * listeners.
 */
#include "ui/themes/theme.h"
#include "engine/canvas/appearance.h"

namespace ui {

void Theme::SetTheme(ThemeType theme) {
    // Stores the new theme first, so a listener of OnChanged already reads it from Current.
    if (std::exchange(current, theme) == theme) return;
    Appearance::SetDark(theme == ThemeType::Dark);
    OnChanged(theme);
}
}

/*
 * Shows the text for the current theme, both when texts are set and when the theme changes.
 */
#include "ui/widgets/text_with_text_theme_updater.h"

namespace ui {

void TextWithTextThemeUpdater::SetTexts(const QString& textLight, const QString& textDark) {
    light = textLight.isEmpty() ? textDark : textLight;
    dark = textDark.isEmpty() ? textLight : textDark;
    ChangeTheme(Theme::Current());
}

void TextWithTextThemeUpdater::ChangeTheme(ThemeType theme) {
    // After SetTexts, light is empty only if both texts were.
    if (!light.isEmpty()) Item().SetText(theme == ThemeType::Dark ? dark : light);
}
}

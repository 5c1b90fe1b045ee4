/*
 * Picks the dark or the light image on new data and on each change of theme, once both are there.
 */
#include "ui/widgets/runtime_image_theme_updater.h"

namespace ui {

void RuntimeImageThemeUpdater::SetData(const Image& darkSprite, const Image& lightSprite) {
    dark = darkSprite;
    light = lightSprite;
    ChangeTheme(Theme::Current());
}

void RuntimeImageThemeUpdater::ChangeTheme(ThemeType theme) {
    if (dark && light) Item().SetImage(theme == ThemeType::Dark ? dark : light);
}
}

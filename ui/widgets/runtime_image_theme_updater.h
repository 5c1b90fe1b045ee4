#pragma once
#include "ui/themes/theme.h"
#include "ui/widgets/widget_view.h"

namespace ui {

// A picture with an image for each theme.
class RuntimeImageThemeUpdater final : public WidgetView<Picture> {
public:
    void SetData(const Image& darkSprite, const Image& lightSprite); // with one of them missing, the picture stays as it is

private:
    void PostConstruct() override { BindTorvikEvent(Theme::OnChanged, &RuntimeImageThemeUpdater::ChangeTheme); }
    void ChangeTheme(ThemeType theme);
    Image dark, light;
};
}

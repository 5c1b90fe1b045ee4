#pragma once
#include "ui/themes/theme.h"
#include "ui/widgets/widget_view.h"

namespace ui {

// A label with a text for each theme. One text alone serves both; without any, the label stays as it is.
class TextWithTextThemeUpdater final : public WidgetView<Label> {
public:
    void SetTexts(const QString& textLight, const QString& textDark);

private:
    void PostConstruct() override { BindTorvikEvent(Theme::OnChanged, &TextWithTextThemeUpdater::ChangeTheme); }
    void ChangeTheme(ThemeType theme);
    QString light, dark;
};
}

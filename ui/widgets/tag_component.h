#pragma once
#include "ui/themes/theme.h"
#include "ui/widgets/widget_view.h"

namespace ui {

// A small coloured label.
class TagComponent final : public WidgetView<Label> {
public:
    TagComponent& SetText(const QString& text);
    TagComponent& SetTextColor(Color color);
    TagComponent& SetBackgroundColor(Color color);
    // Both colours from the theme: "act", "reward", "right" or "wrong".
    TagComponent& SetMood(const QString& mood);
    // From now on it keeps to this theme.
    void OverrideTheme(ThemeType theme) { Item().SetProperty("dark", theme == ThemeType::Dark); }
};
}

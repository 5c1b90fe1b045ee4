#pragma once
#include "ui/widgets/widget_view.h"

namespace ui {

// Tags of which any number can be chosen. Which there are is the template's matter.
class TagsSelectionComponent final : public WidgetView<Panel> {
public:
    QStringList GetTags() const; // the chosen ones, in their order
    int SelectedCount() const { return int(GetTags().size()); }
    void SetBlockInput(bool blocked);
    Signal<> onChoiceChanged;

private:
    void PostConstruct() override;
    std::vector<Toggle*> items;
};
}

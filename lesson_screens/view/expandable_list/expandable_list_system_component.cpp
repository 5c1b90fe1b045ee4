#include "lesson_screens/view/expandable_list/expandable_list_system_component.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

void ExpandableListSystemComponent::SetContent(const std::vector<ExpandableListItemData>& items, ScrollView& scroll) {
    const ToggleGroup toggleGroup(true);
    const auto made = ui::reuseChildren<ExpandableListItemComponent>(dynamic_cast<Panel&>(Node()), "ExpandableListItem", items.size());
    for (std::size_t i = 0; i < items.size(); ++i) {
        auto* item = made[i];
        item->Configure(items[i]);
        item->SetToggleGroup(toggleGroup);
        BindTorvikEvent(item->OnFirstTimeExpanded, [this] { onItemFirstTimeExpanded(); });
        BindTorvikEvent(item->OnScale, [item, &scroll](ui::ExpandableToggle*, double) {
            if (!item->IsOn()) return;
            scroll.LayOut();
            scroll.SetScrollPosition(scroll.PositionToShow(item->Item(), 30));
        });
    }
}
}

/*
 * Builds the cards one by one, giving way after each, and passes on their first openings.
 */
#include "lesson_screens/view/expandable_list/expandable_list_system_component.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

// The items are taken by value because the routine goes on after its caller has returned.
Routine ExpandableListSystemComponent::SetContent(std::vector<ExpandableListItemData> items, ScrollView* scroll) {
    const ToggleGroup toggleGroup(true);
    for (const auto& data : items) {
        auto* item = ui::makeChild(dynamic_cast<Panel&>(Node()), "ExpandableListItem").GetAwake<ExpandableListItemComponent>();
        item->Configure(data);
        item->SetToggleGroup(toggleGroup);
        BindTorvikEvent(item->OnFirstTimeExpanded, [this] { onItemFirstTimeExpanded(); });
        BindTorvikEvent(item->OnScale, [item, scroll](ui::ExpandableToggle*, double) {
            // A card that closes must not pull the view away from the one that opens.
            if (!item->IsOn()) return;
            // The position depends on the card's size, which changes with each scale step.
            scroll->LayOut();
            scroll->SetScrollPosition(scroll->PositionToShow(item->Item(), 30));
        });
        co_await SpareTime();
    }
}
}

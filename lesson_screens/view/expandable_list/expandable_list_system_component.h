#pragma once
#include "lesson_screens/view/expandable_list/expandable_list_item_component.h"

namespace lesson_screens {

// Items of which one is open at a time.
class ExpandableListSystemComponent final : public TorvikViewDispatcher {
public:
    Signal<> onItemFirstTimeExpanded;

    // An item that opens is kept in sight in `scroll`.
    Routine SetContent(std::vector<ExpandableListItemData> items, ScrollView* scroll);
};
}

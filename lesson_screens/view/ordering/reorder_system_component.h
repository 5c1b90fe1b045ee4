#pragma once
#include "lesson_screens/view/components/held_item.h"
#include "ui/reuse_children.h"
#include "ui/widgets/auto_scroll_component.h"

namespace lesson_screens {

// A list whose rows are held and dragged to other places. While one is in the hand, its shadow keeps its place.
class ReorderSystemComponent final : public TorvikViewDispatcher {
public:
    Signal<int> onItemsSwapped; // with the new place of the row in the hand
    Signal<> onScrollBegin;     // by the finger

    template <class Row> Row& AddRow(const char* rowTemplate, bool movable) {
        auto& row = *ui::makeChild(*containerItems, rowTemplate).GetAwake<Row>();
        Subscribe(row, movable);
        return row;
    }
    // For the row in the hand, that of its shadow.
    int GetItemOrderIndex(const HeldItem& item) const { return int(std::ranges::find(order, &item) - order.begin()); }
    void LetGo();
    void BlockInput(bool block);

private:
    void PostConstruct() override;
    void Subscribe(HeldItem& row, bool movable);
    void OnDragBegin(HeldItem& row);
    void OnDrag();
    void OnDragEnd(HeldItem& row);
    bool TrySwap(); // with its neighbour, once it is near enough

    Widget<ui::AutoScrollComponent> autoScroll{this, "list"};
    Widget<Panel> containerItems{this, "rows"};
    std::vector<HeldItem*> order;
    HeldItem* draggedItem = nullptr;
    QPointF finger;
};
}

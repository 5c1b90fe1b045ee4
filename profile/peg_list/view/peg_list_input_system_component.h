#pragma once
#include "accounts/user_data/user_peg_list.h"
#include "profile/peg_list/view/peg_list_item_component.h"
#include "ui/widgets/recycling_list.h"

namespace profile {

// One peg list. Holding a row edits its word; a tap on another ends that.
class PegListInputSystemComponent final : public TorvikViewDispatcher {
public:
    using Overrides = accounts::UserPegList::Words;

    // The list of all numbers with that many digits.
    void SetPegList(int digitCount, double scrollPosition, bool canEdit);
    void UpdateData(const Overrides& words); // at any time; they are shown only where they can be edited
    bool IsFilled() const { return !defaultPegList.isEmpty(); }
    double ScrollPosition() const { return scroller->Item().ScrollPosition(); }
    void ScrollToTop() { scroller->JumpToDataIndex(0, 0.5).Ease(QEasingCurve::Linear); }
    void StartInput(int number); // if its row is in sight
    void EndInput(const PegListItemComponent* except = nullptr);

    Signal<int, QString> onEditedItem;
    Signal<int> onResetItem;

private:
    static constexpr double holdTime = 0.14, rowHeight = 156;

    Widget<ui::RecyclingList> scroller{this, "scroller"};
    void PostConstruct() override { BindTorvikEvent(scroller->OnCellCreated, &PegListInputSystemComponent::OnCellCreated); }
    void OnCellCreated(Panel* cell);
    void Fill(Panel& cell, int number);
    QString GetItemName(int number) const;
    Routine Hold(PegListItemComponent* item);
    void OnEdited(int number, const QString& text);

    QStringList defaultPegList;
    Overrides pegListOverrides;
    int digits = 0;
    bool editingEnabled = false;
    std::vector<PegListItemComponent*> items;
    Routines::Id hold = 0;
};
}

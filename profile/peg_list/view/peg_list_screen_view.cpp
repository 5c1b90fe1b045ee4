/*
 * Keeps the two lists behind two toggles and turns their signals into screen events that name the
 * list. Words arrive through UpdateData, but a list is set up only when its tab is first selected,
 * with the scroll position and editing right that SetContent has stored. SetContent therefore
 * stores both before it switches a toggle on. The canvas match is taken when the view opens,
 * follows device changes and is given back when the view closes.
 */
#include "profile/peg_list/view/peg_list_screen_view.h"
#include "engine/device/device.h"

namespace profile {

void PegListScreenView::PostConstruct() {
    BindTorvikEvent(backButton->OnClick, OnBack);
    BindTorvikEvent(resetButton->OnClick, OnReset, [this] { return GetCurrentPegList(); });
    BindTorvikEvent(buttonHeader->OnClick, [this] { ListOf(GetCurrentPegList()).ScrollToTop(); });
    BindTorvikEvent(Device::Now().OnChanged, &PegListScreenView::UpdateCanvasScaler);
    BindTab(PegList::_00_99, *selectItem00);
    BindTab(PegList::_000_999, *selectItem000);
}

// A word goes to its own list, whichever is shown by the time its edit ends.
void PegListScreenView::BindTab(PegList list, Toggle& tab) {
    tab.SetGroup(selectSystem);
    BindTorvikEvent(tab.OnValueChanged, [=, this](bool selected) { OnTabChanged(list, selected); });
    BindTorvikEvent(ListOf(list).onEditedItem, [=, this](int number, const QString& word) { Dispatch(OnEditedItem, list, number, word); });
    BindTorvikEvent(ListOf(list).onResetItem, [=, this](int number) { Dispatch(OnResetItem, list, number); });
}

void PegListScreenView::OnViewEnable() {
    match.Take(Node());
    UpdateCanvasScaler();
}

// The mediator still listens.
void PegListScreenView::OnViewDisable() {
    EndWordEditing();
    ResetCanvasScaler();
}

void PegListScreenView::SetContent(bool canEdit, const TabsInfo& tabs) {
    editingEnabled = canEdit;
    opened = tabs;
    SetTipLabelVisible(canEdit);
    (tabs.current == PegList::_000_999 ? selectItem000 : selectItem00)->SetIsOn(true);
}

void PegListScreenView::OnTabChanged(PegList list, bool selected) {
    auto& words = ListOf(list);
    words.Node().SetActive(selected);
    // The tab that is left is only hidden. Returning here also means that a switch is announced
    // once, by the new tab, and not by both.
    if (!selected) return;
    const bool isThousand = list == PegList::_000_999;
    // Later visits skip this, so a list keeps the position the user scrolled to and opened no
    // longer matters for it.
    if (!words.IsFilled()) words.SetPegList(isThousand ? 3 : 2, isThousand ? opened.scroll000 : opened.scroll00, editingEnabled);
    Dispatch(OnTabSwitch, list);
}

PegListScreenView::TabsInfo PegListScreenView::GetTabsInfo() const {
    return {GetCurrentPegList(), inputsSystem00->IsFilled() ? inputsSystem00->ScrollPosition() : opened.scroll00,
            inputsSystem000->IsFilled() ? inputsSystem000->ScrollPosition() : opened.scroll000};
}

void PegListScreenView::UpdateData(const accounts::UserPegList& words) {
    // The hidden list is updated as well, so a tab opened later has current words.
    inputsSystem00->UpdateData(words.Items00());
    inputsSystem000->UpdateData(words.Items000());
}

void PegListScreenView::EndWordEditing() {
    // Both lists are told, because a tab switch may have hidden the one with the open field.
    inputsSystem00->EndInput();
    inputsSystem000->EndInput();
}

void PegListScreenView::UpdateCanvasScaler() { match.Set(Device::Now().Profile().IsLandscape() ? match.Usual() : std::nullopt); }
}

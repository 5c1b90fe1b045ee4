/*
 * Declares the events of the peg list screen and the calls by which its mediator fills it, reads
 * its state and starts or ends an edit. The events carry the list as an argument, since one screen
 * serves both. The current tab is not stored apart: the toggles hold it.
 */
#pragma once
#include "profile/peg_list/view/peg_list_input_system_component.h"
#include "services/settings/settings.h"
#include "ui/controls/canvas_scaler.h"
#include "ui/screens/screen_view.h"

namespace profile {

// The two peg lists as two tabs. Each is filled when it is first shown.
class PegListScreenView final : public ui::ScreenViewCanvas {
public:
    using PegList = services::PegList;
    inline static constexpr Event<PegList> OnReset{type<PegListScreenView>, "OnReset"};
    inline static constexpr Event<PegList, int, QString> OnEditedItem{type<PegListScreenView>, "OnEditedItem"};
    inline static constexpr Event<PegList, int> OnResetItem{type<PegListScreenView>, "OnResetItem"};
    inline static constexpr Event<PegList> OnTabSwitch{type<PegListScreenView>, "OnTabSwitch"};

    // The same shape goes both ways: SetContent takes it as the starting state, and GetTabsInfo
    // returns it as the state to save.
    struct TabsInfo {
        PegList current = PegList::_00_99;
        double scroll00 = 0, scroll000 = 0;
    };

    void SetContent(bool canEdit, const TabsInfo& tabs);
    TabsInfo GetTabsInfo() const; // a list that was never shown is where it was said to be
    // The second toggle alone decides, so while it is off, even before a tab has been chosen, the
    // answer is _00_99.
    PegList GetCurrentPegList() const { return selectItem000->IsOn() ? PegList::_000_999 : PegList::_00_99; }
    void UpdateData(const accounts::UserPegList& words);
    // Goes straight to the given list and leaves the selected tab as it is.
    void StartWordEditing(PegList list, int number) { ListOf(list).StartInput(number); }
    void EndWordEditing();
    void SetResetButtonVisible(bool visible) { resetButton->SetActive(visible); }
    void ResetCanvasScaler() { match.GiveBack(); }

private:
    Widget<Button> backButton{this, "back"}, resetButton{this, "resetButton"}, buttonHeader{this, "buttonHeader"};
    Widget<Toggle> selectItem00{this, "selectItem00"}, selectItem000{this, "selectItem000"};
    Widget<PegListInputSystemComponent> inputsSystem00{this, "inputsSystem00"}, inputsSystem000{this, "inputsSystem000"};
    Widget<Label> tipLabel{this, "tipLabel"};

    void PostConstruct() override;
    void OnViewEnable() override;
    void OnViewDisable() override;
    void BindTab(PegList list, Toggle& tab);
    void OnTabChanged(PegList list, bool selected);
    void SetTipLabelVisible(bool visible) { tipLabel->SetActive(visible); }
    void UpdateCanvasScaler();
    PegListInputSystemComponent& ListOf(PegList list) const { return list == PegList::_000_999 ? *inputsSystem000 : *inputsSystem00; }

    ToggleGroup selectSystem;
    // The state given to SetContent. Scrolling does not change it; it serves a list until that
    // list is filled.
    TabsInfo opened;
    // Read at the moment a list is filled, so it has to be set before the first tab is shown.
    bool editingEnabled = false;
    ui::BorrowedMatch match;
};
}

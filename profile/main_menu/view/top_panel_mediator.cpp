/*
 * Keeps the counters for hearts, loci and streak up to date and answers presses on them. Changes
 * come as events from the learning controllers and go on to the view. A counter looks selected
 * while its popup or screen is up; this follows the popup and screen events, so it holds however
 * they were opened. The popups for hearts and loci take turns, and opening the streak screen
 * closes both.
 */
#include "profile/main_menu/view/top_panel_mediator.h"
#include "learning/loci/loci_controller.h"
#include "learning/streaks/streak_screen_data.h"
#include "profile/main_menu/top_panel_event.h"

namespace profile {

void TopPanelMediator::OnViewEnable() {
    // Popups and screens share the type UIControl, so one pair of handlers serves both kinds of
    // event.
    const auto select = [this](const ui::UIControl* control) { SelectCounterOf(control, true); };
    const auto deselect = [this](const ui::UIControl* control) { SelectCounterOf(control, false); };
    EventMap->Map(learning::HeartsEvent::Changed, this, &TopPanelMediator::OnHeartsChanged);
    EventMap->Map(learning::HeartsEvent::Tick, this, &TopPanelMediator::OnHeartsTick);
    EventMap->Map(learning::LociEvent::Changed, this, &TopPanelMediator::OnLociChanged);
    EventMap->Map(ui::PopupEvent::Open, this, select);
    EventMap->Map(ui::PopupEvent::Closed, this, deselect);
    EventMap->Map(ui::ScreenEvent::Showing, this, select);
    EventMap->Map(ui::ScreenEvent::Hiding, this, deselect);
    EventMap->Map(learning::StreakEvent::StateChanged, this, &TopPanelMediator::UpdateStreakView);
    EventMap->Map(*View, TopPanelView::OnLoci, this, [this] { Toggle(ui::Popups::Loci, ui::Popups::Hearts); });
    EventMap->Map(*View, TopPanelView::OnHearts, this, [this] { Toggle(ui::Popups::Hearts, ui::Popups::Loci); });
    EventMap->Map(*View, TopPanelView::OnStreak, this, &TopPanelMediator::OnStreak);

    // Events tell of changes alone, so the present state is fetched once here. The tick also sets
    // whether the timer is seen.
    View->UpdateHearts(HeartsController->Hearts());
    OnHeartsTick(HeartsController->HeartSecondsLeft());
    OnLociChanged();
    UpdateStreakView();
}

void TopPanelMediator::OnHeartsChanged(int hearts, int) {
    View->UpdateHearts(hearts);
    // With all hearts there is nothing to wait for, and the timer is hidden. It is checked on a
    // change as well as on a tick, so that it need not wait for the next tick.
    View->UpdateHeartsTimerVisible(!HeartsController->IsMaxHearts());
}

void TopPanelMediator::OnHeartsTick(qint64 secondsLeft) {
    View->UpdateHeartsTimer(secondsLeft);
    View->UpdateHeartsTimerVisible(!HeartsController->IsMaxHearts());
}

// Reads everything afresh from the controller, so it serves both the event and the first filling.
void TopPanelMediator::UpdateStreakView() {
    View->UpdateStreak(StreakController->Enabled(), StreakController->CurrentStreakDay(), StreakController->CurrentStreakDayExtended());
}

// Controls are told apart by address; one without a counter here changes nothing.
void TopPanelMediator::SelectCounterOf(const ui::UIControl* control, bool selected) {
    if (control == &ui::Popups::Hearts) View->SetHeartsSelected(selected);
    if (control == &ui::Popups::Loci) View->SetLociSelected(selected);
    if (control == &ui::Screens::Streak) View->SetStreakSelected(selected);
}

// A second press closes the popup. With Hearts open, a press on loci finds Loci closed, closes
// Hearts and opens Loci.
void TopPanelMediator::Toggle(const ui::Popup<>& popup, const ui::Popup<>& other) {
    if (TryClose(popup)) return;
    TryClose(other);
    PopupController->Open(popup);
}

// A popup that stayed open under the screen would take its back key.
void TopPanelMediator::OnStreak() {
    // Sent before the popups close and the screen opens.
    EventMap->Dispatch(TopPanelEvent::StreaksButtonClicked);
    TryClose(ui::Popups::Hearts);
    TryClose(ui::Popups::Loci);
    ScreensController->Show(ui::Screens::Streak, {learning::StreakScreenContext::TopPanel}, ui::Transition::RightToLeft,
                            ui::ScreenBehavior::OpenOnTop);
}

// Tells whether the popup was open, which is how Toggle knows that the press was meant to close
// it.
bool TopPanelMediator::TryClose(const ui::Popup<>& popup) {
    if (!PopupController->CheckPopupOpen(popup)) return false;
    PopupController->Close(popup);
    return true;
}
}

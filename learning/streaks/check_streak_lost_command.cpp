/*
 * Opens the popup about a lost streak and holds the run until the matter is settled. A confirmed
 * loss ends it at once. A repair lets the popup close first, then shows the streak screen, and the
 * run ends when that has gone.
 */
#include "learning/streaks/check_streak_lost_command.h"
#include "accounts/user_data/user_data_controller.h"
#include "learning/streaks/streak_screen_data.h"
#include "services/app_event.h"

namespace learning {

void CheckStreakLostCommand::Execute() {
    if (!StreakController->Enabled() || !StreakController->CurrentStreakDayIsLost()) return;
    Log.Debug("Execute");
    // Retained before anything is mapped or opened, because the handlers end the run and one may
    // be called as soon as the popup opens.
    run = Retain();
    EventMap->Map(StreakEvent::LoseSuccess, this, &CheckStreakLostCommand::OnLost);
    EventMap->Map(StreakEvent::RepairSuccess, this, &CheckStreakLostCommand::OnRepaired);
    EventMap->Map(ui::PopupEvent::Closed, this, &CheckStreakLostCommand::OnPopupClosed);
    EventMap->Map(services::AppEvent::UnloadStart, this, &CheckStreakLostCommand::OnUserLeaving);
    for (const auto& event : {accounts::UserDataEvent::Refreshed, accounts::UserDataEvent::Overtaken})
        EventMap->Map(event, this, &CheckStreakLostCommand::CloseIfKept);
    EventMap->Map(StreakEvent::ExtendSuccess, this, [this](const auto&) { CloseIfKept(); });
    PopupController->Open(ui::Popups::StreakLost);
}

void CheckStreakLostCommand::OnLost(int) {
    Log.Debug("OnLost");
    Finish();
}

void CheckStreakLostCommand::OnRepaired(const accounts::UserStreakEntry&) {
    Log.Debug("OnRepaired");
    // Only noted here: the streak screen waits until the popup has closed.
    isRepaired = true;
}

void CheckStreakLostCommand::OnPopupClosed(const ui::PopupBase* popup) {
    if (popup != &ui::Popups::StreakLost) return;
    if (!isRepaired) return Finish(); // closed from outside: the question comes again next time
    // Mapped before Show so that no outcome is missed. A screen that fails to show is never
    // hidden, and without ShowFailed the run would be held for good.
    EventMap->Map(ui::ScreenEvent::Hidden, this, &CheckStreakLostCommand::OnScreenGone);
    EventMap->Map(ui::ScreenEvent::Destroyed, this, &CheckStreakLostCommand::OnScreenGone);
    EventMap->Map(ui::ScreenEvent::ShowFailed, this, [this](const ui::ScreenBase* screen, const auto&) { OnScreenGone(screen); });
    ScreensController->Show(ui::Screens::Streak, {StreakScreenContext::Repair}, ui::Transition::RightToLeft, ui::ScreenBehavior::OpenOnTop);
}

void CheckStreakLostCommand::OnScreenGone(const ui::ScreenBase* screen) {
    if (screen == &ui::Screens::Streak) Finish();
}

// The question may have been answered on another device, or the day that was missing be paid only now. The stats may be updated
// only after this.
void CheckStreakLostCommand::CloseIfKept() {
    // Asks for the state as of now, as the cached one may still say that the day is lost.
    if (StreakController->GetDayStateNow().isLost || !PopupController->CheckPopupOpen(ui::Popups::StreakLost)) return;
    PopupController->Close(ui::Popups::StreakLost, true);
}

void CheckStreakLostCommand::OnUserLeaving() {
    // Comes first, or the Close below would reach OnPopupClosed and release the run that is to be
    // broken here.
    EventMap->UnmapAll();
    if (PopupController->CheckPopupOpen(ui::Popups::StreakLost)) PopupController->Close(ui::Popups::StreakLost, true);
    run.Break();
}

void CheckStreakLostCommand::Finish() {
    EventMap->UnmapAll();
    run.Release();
}
}

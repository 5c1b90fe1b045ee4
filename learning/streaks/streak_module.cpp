#include "learning/streaks/streak_module.h"
#include <algorithm>
#include <utility>
#include "engine/device/clock.h"
#include "engine_layer/app_controller.h"
#include "engine_layer/async_resolver.h"
#include "framework/core/event_dispatcher.h"
#include "learning/streaks/check_streak_lost_command.h"
#include "learning/streaks/internal/schedule_streak_notifications_command.h"
#include "learning/streaks/internal/streak_controller.h"
#include "learning/streaks/streak_commands.h"
#include "learning/streaks/view/streak_lost_popup.h"
#include "learning/streaks/view/streak_screen.h"
#include "ui/screens/main_screens.h"

namespace learning {

void StreakModule::PostConstruct() {
    InjectionBinder->Bind<IStreakController, StreakController>();
    MediationBinder->Bind<StreakTimelineComponent>();
    MediationBinder->Bind<StreakScreenView>().To<StreakScreenMediator>();
    MediationBinder->Bind<StreakLostPopupView>().To<StreakLostPopupMediator>();

    CommandBinder->Bind(::AppEvent::Pause)
        .TriggerCondition([this](bool paused) { return !paused && IsMainScreenOnTop() && CanCheckNow(); })
        .To<UpdateStreakStatsCommand>();
    CommandBinder->Bind(accounts::UserDataEvent::Overtaken).To<UpdateStreakStatsCommand>().OnComplete(StreakEvent::StateChanged);
    const auto checkOn = [this](auto occasion) {
        checks.push_back(occasion.template To<UpdateStreakStatsCommand>().template To<CheckStreakLostCommand>().InSequence());
    };
    // Not before the document is read again: the streak may have gone on on another device.
    checkOn(CommandBinder->Bind(accounts::UserDataEvent::Refreshed).TriggerCondition([this] {
        isCheckOwed = !IsUndisturbed();
        return !isCheckOwed && CanCheckNow();
    }));
    checkOn(CommandBinder->Bind(ui::ScreenEvent::Shown).TriggerCondition([this](const ui::ScreenBase* screen) {
        return ui::isMainScreen(screen) && TakeOwedCheck();
    }));
    checkOn(CommandBinder->Bind(ui::PopupEvent::Closed).TriggerCondition([this](const ui::PopupBase*) {
        return IsUndisturbed() && TakeOwedCheck();
    }));
    CommandBinder->Bind(::AppEvent::Pause).TriggerCondition([](bool paused) { return paused; }).To<ScheduleStreakNotificationsCommand>();

    today = Clock::Local().date();
    InjectionBinder->Get<IAsyncResolver>()->IntervalCall({this, &StreakModule::FollowTheDay}, 1);
}

// A window may stand open for days. Not in a lesson, which counts for the day on which it began.
void StreakModule::FollowTheDay() {
    const QDate date = Clock::Local().date();
    if (date == today || !ui::isOnMainScreen(*InjectionBinder->Get<ui::IScreensController>()) || !CanCheckNow()) return;
    today = date;
    const auto streak = InjectionBinder->Get<IStreakController>();
    streak->ForceUpdateStats();
    InjectionBinder->Get<IEventDispatcher>()->Dispatch(StreakEvent::StateChanged); // the week has moved on in any case
    // The question about a lost one comes when the document is read again.
    if (streak->CurrentStreakDayIsLost()) InjectionBinder->Get<accounts::IUserDataController>()->Refresh();
}

// Asked first: before one of them is up there may be no configuration to ask. What opens over one would hide the question.
bool StreakModule::IsMainScreenOnTop() const { return ui::isMainScreenOnTop(*InjectionBinder->Get<ui::IScreensController>()); }

// A popup may lead into a lesson, and the question would open over that.
bool StreakModule::IsUndisturbed() const { return IsMainScreenOnTop() && !InjectionBinder->Get<ui::IPopupController>()->HasOpenPopups(); }

bool StreakModule::TakeOwedCheck() { return std::exchange(isCheckOwed, false) && CanCheckNow(); }

bool StreakModule::CanCheckNow() const {
    if (std::ranges::any_of(checks, &ICommandBinding::IsExecuting)) return false;
    if (InjectionBinder->Get<ui::IPopupController>()->CheckPopupOpen(ui::Popups::StreakLost)) return false;
    return InjectionBinder->Get<accounts::IUserDataController>()->IsLoaded() && InjectionBinder->Get<IStreakController>()->Enabled();
}
}

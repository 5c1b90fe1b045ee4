#include "learning/streaks/streak_module.h"
#include <algorithm>
#include "engine_layer/app_controller.h"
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
    // Not before the document is read again: the streak may have gone on on another device.
    onReturn = CommandBinder->Bind(accounts::UserDataEvent::Refreshed)
                   .TriggerCondition([this] {
                       isCheckOwed = !IsMainScreenOnTop();
                       return !isCheckOwed && CanCheckNow();
                   })
                   .To<UpdateStreakStatsCommand>()
                   .To<CheckStreakLostCommand>()
                   .InSequence();
    onMainScreen = CommandBinder->Bind(ui::ScreenEvent::Shown)
                       .TriggerCondition([this](const ui::ScreenBase* screen) {
                           if (!isCheckOwed || !ui::isMainScreen(screen)) return false;
                           isCheckOwed = false;
                           return CanCheckNow();
                       })
                       .To<UpdateStreakStatsCommand>()
                       .To<CheckStreakLostCommand>()
                       .InSequence();
    CommandBinder->Bind(::AppEvent::Pause).TriggerCondition([](bool paused) { return paused; }).To<ScheduleStreakNotificationsCommand>();
}

// Asked first: before one of them is up there may be no configuration to ask. What opens over one would hide the question.
bool StreakModule::IsMainScreenOnTop() const {
    const auto screens = InjectionBinder->Get<ui::IScreensController>();
    return std::ranges::any_of(ui::mainScreens, [&](auto* screen) { return screens->CheckScreenIsOnTop(*screen); });
}

bool StreakModule::CanCheckNow() const {
    if (onReturn.IsExecuting() || onMainScreen.IsExecuting()) return false;
    if (InjectionBinder->Get<ui::IPopupController>()->CheckPopupOpen(ui::Popups::StreakLost)) return false;
    return InjectionBinder->Get<accounts::IUserDataController>()->IsLoaded() && InjectionBinder->Get<IStreakController>()->Enabled();
}
}

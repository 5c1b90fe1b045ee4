#include "learning/streaks/streak_module.h"
#include <algorithm>
#include "engine_layer/app_controller.h"
#include "learning/streaks/check_streak_lost_command.h"
#include "learning/streaks/internal/schedule_streak_notifications_command.h"
#include "learning/streaks/internal/streak_controller.h"
#include "learning/streaks/streak_commands.h"
#include "learning/streaks/view/streak_lost_popup.h"
#include "learning/streaks/view/streak_screen.h"

namespace learning {

void StreakModule::PostConstruct() {
    InjectionBinder->Bind<IStreakController, StreakController>();
    MediationBinder->Bind<StreakTimelineComponent>();
    MediationBinder->Bind<StreakScreenView>().To<StreakScreenMediator>();
    MediationBinder->Bind<StreakLostPopupView>().To<StreakLostPopupMediator>();

    CommandBinder->Bind(::AppEvent::Pause)
        .TriggerCondition([this](bool paused) { return !paused && CanCheckNow(); })
        .To<UpdateStreakStatsCommand>();
    CommandBinder->Bind(accounts::UserDataEvent::Overtaken).To<UpdateStreakStatsCommand>().OnComplete(StreakEvent::StateChanged);
    // Not before the document is read again: the streak may have gone on on another device.
    onReturn = CommandBinder->Bind(accounts::UserDataEvent::Refreshed)
                   .TriggerCondition([this] { return CanCheckNow(); })
                   .To<UpdateStreakStatsCommand>()
                   .To<CheckStreakLostCommand>()
                   .InSequence();
    CommandBinder->Bind(::AppEvent::Pause).TriggerCondition([](bool paused) { return paused; }).To<ScheduleStreakNotificationsCommand>();
}

// The screens come first: before one of them is up there may be no configuration to ask.
bool StreakModule::CanCheckNow() const {
    using ui::Screens;
    const auto screens = InjectionBinder->Get<ui::IScreensController>();
    const auto mainScreens = {&Screens::MicroLessons, &Screens::MemoryPalaces, &Screens::Transfer, &Screens::Profile};
    if (std::ranges::none_of(mainScreens, [&](auto* screen) { return screens->CheckScreenIsActive(*screen); })) return false;
    if (onReturn.IsExecuting() || InjectionBinder->Get<ui::IPopupController>()->CheckPopupOpen(ui::Popups::StreakLost)) return false;
    return InjectionBinder->Get<accounts::IUserDataController>()->IsLoaded() && InjectionBinder->Get<IStreakController>()->Enabled();
}
}

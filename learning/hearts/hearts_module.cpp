/*
 * Wires up the hearts: their controller, the mediation of the bar and the two popups, and the
 * occasions on which the reminder command runs. Each occasion has a condition that ends in
 * IsReminderWanted. A change of hearts or a closed hearts tutorial may lead to the question for
 * permission; news from another device and leaving the app count only once permission is there.
 */
#include "learning/hearts/hearts_module.h"
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/app_controller.h"
#include "learning/hearts/hearts_bar_component.h"
#include "learning/hearts/internal/hearts_controller.h"
#include "learning/hearts/internal/schedule_or_cancel_hearts_notification_command.h"
#include "learning/hearts/view/hearts_popup.h"
#include "learning/hearts/view/not_enough_hearts_popup.h"
#include "learning/tutorials/tutorials_controller.h"
#include "services/notifications/notifications_controller.h"

namespace learning {

void HeartsModule::PostConstruct() {
    InjectionBinder->Bind<IHeartsController, HeartsController>().ConstructOnStart(); // to hear the first load
    MediationBinder->Bind<HeartsBarComponent>();
    MediationBinder->Bind<HeartsPopupView>().To<HeartsPopupMediator>();
    MediationBinder->Bind<NotEnoughHeartsPopupView>().To<NotEnoughHeartsPopupMediator>();

    // The binding is kept so that IsReminderWanted can see whether its run still goes on.
    onChange = CommandBinder->Bind(HeartsEvent::Changed)
                   .TriggerCondition([this](int, int) { return IsReminderWanted(); })
                   .To<ScheduleOrCancelHeartsNotificationCommand>()
                   .InSequence();
    onTutorialClosed = CommandBinder->Bind(ui::PopupEvent::Closed)
                           .TriggerCondition([this](const ui::PopupBase* popup) {
                               // Popups are told apart by their address, so the comparison needs
                               // the very objects in ui::Popups.
                               const bool isTutorial =
                                   popup == &ui::Popups::LessonHeartsTutorial || popup == &ui::Popups::MemoryPalaceHeartsTutorial;
                               return isTutorial && IsReminderWanted();
                           })
                           .To<ScheduleOrCancelHeartsNotificationCommand>()
                           .InSequence();
    // Neither news from another device nor leaving the app is an occasion to ask for the permission. The last return has cleared
    // all reminders.
    CommandBinder->Bind(accounts::UserDataEvent::Overtaken)
        .TriggerCondition([this] { return IsReminderAllowed() && IsReminderWanted(); })
        .To<ScheduleOrCancelHeartsNotificationCommand>();
    // Only a Pause event that carries true counts.
    CommandBinder->Bind(::AppEvent::Pause)
        .TriggerCondition([this](bool paused) { return paused && IsReminderAllowed() && IsReminderWanted(); })
        .To<ScheduleOrCancelHeartsNotificationCommand>();
}

bool HeartsModule::IsReminderAllowed() const {
    // Any status other than Authorized counts as no.
    return InjectionBinder->Get<services::INotificationsController>()->AuthorizationStatus() ==
           services::NotificationsAuthorizationStatus::Authorized;
}

// A run that still waits for the user's permission will schedule by the count as it is then.
bool HeartsModule::IsReminderWanted() const {
    // AskAndSchedule retains its run until the popup is closed. A change of hearts in between must
    // not start another beside it.
    if (onChange.IsExecuting() || onTutorialClosed.IsExecuting()) return false;
    // This has to precede the command, since the count of hearts throws while no account is
    // loaded.
    if (!InjectionBinder->Get<accounts::IUserDataController>()->IsLoaded()) return false;
    // Before the hearts tutorial is done or skipped there is no reminder; when it closes,
    // onTutorialClosed makes up for the changes passed over.
    return InjectionBinder->Get<ITutorialsController>()->CheckCompleteOrSkipped(TutorialId::Hearts);
}
}

/*
 * Binds the Android controller of reminders to its interface, and has reminders cleared as the
 * app's state changes and once the controller is initialized.
 */
#include "services/notifications/notifications_module.h"
#include "engine_layer/app_controller.h"
#include "services/notifications/internal/notifications_controller_android.h"
#include "services/notifications/notifications_commands.h"

namespace services {

// Whoever keeps reminders schedules them anew, since every return to the app clears them all.
void NotificationsModule::PostConstruct() {
    InjectionBinder->Bind<INotificationsController, NotificationsControllerAndroid>();

    const auto isFalse = [](bool value) { return !value; };
    // The condition lets only an event whose value is false through: Pause(false) clears
    // everything, Focus(false) only what is displayed.
    CommandBinder->Bind(::AppEvent::Pause).TriggerCondition(isFalse).To<NotificationsClearCommand>(NotificationState::All);
    CommandBinder->Bind(::AppEvent::Focus).TriggerCondition(isFalse).To<NotificationsClearCommand>(NotificationState::Displayed);
    CommandBinder->Bind(NotificationsEvent::Initialized).To<NotificationsClearCommand>(NotificationState::All);
}
}

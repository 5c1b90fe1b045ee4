/*
 * Asks for the tracking and notification permissions, through a screen of the app's own or the
 * system's dialog. Both commands return at once if the permission is already decided. Otherwise
 * they retain themselves, announce the start and wait for an event to release them, so each way
 * out of the wait must lead to a release.
 */
#include "ui/permissions/permission_commands.h"
#include "ui/permissions/permission_events.h"

namespace ui {

void ATTRequestAuthorizationCommand::Execute() {
    using Mode = records::ATTAuthorizationRequestMode;
    if (AppTransparencyController->Status() != services::AppTransparencyStatus::NotDetermined) return;
    // Mapped before anything is asked, so even an immediate answer is heard. The handler holds the
    // run until then.
    EventMap->MapOnce(services::AppTransparencyEvent::AuthorizationStatusChanged, this,
                      [run = Retain()](services::AppTransparencyStatus) { run.Release(); });
    EventMap->Dispatch(ATTEvent::AuthorisationStart);

    const auto mode = ConfigController->Config().Features.AttAuthMode;
    if (mode == Mode::Custom) return ScreensController->Show(Screens::AppDataTracking, Transition::RightToLeft);
    // An unknown mode is logged and then treated as the native one, so the flow still goes on.
    if (mode != Mode::Native) Log.Error("Unknown authorisation request mode. Native authorisation flow used.");
    AppTransparencyController->RequestAuthorization();
}

void NotificationsRequestAuthorizationCommand::Execute() {
    using Mode = records::NotificationsAuthorizationRequestMode;
    if (NotificationsController->AuthorizationStatus() != services::NotificationsAuthorizationStatus::NotDetermined) return;
    // The one way out, shared by all handlers below. Unmapping comes first, so no other handler
    // can end the same run again.
    const auto end = [this, run = Retain()] {
        EventMap->UnmapAll();
        run.Release();
    };
    EventMap->Map(services::NotificationsEvent::AuthorizationStatusChanged, this,
                  [end](services::NotificationsAuthorizationStatus) { end(); });
    EventMap->Dispatch(NotificationsEvent::AuthorisationStart);

    const auto mode = ConfigController->Config().Features.NotificationsAuthMode;
    if (mode == Mode::Custom) {
        EventMap->Map(NotificationsRequestScreenEvent::OnLater, this, [this, end] {
            using enum services::NotificationsOffer;
            for (const auto offer : {Hearts, Timer}) NotificationsController->TryTakeOffer(offer); // "later" is not in this run
            end();
        });
        // If the screen cannot be shown, nobody is there to answer, and the run would otherwise
        // wait forever.
        EventMap->Map(ScreenEvent::ShowFailed, this, [end](const ScreenBase*, const std::exception_ptr&) { end(); });
        return ScreensController->Show(Screens::NotificationsRequest, Transition::RightToLeft);
    }
    if (mode != Mode::Native) Log.Error("Unknown authorisation mode. Native notifications request flow used.");
    // Mapped only in the native flow: a cancelled request is made again after a delay, until the
    // status changes.
    EventMap->Map(services::NotificationsEvent::AuthorizationCanceled, this, [this] {
        AsyncResolver->DelayedCall({this, &NotificationsRequestAuthorizationCommand::Ask}, 1);
    });
    Ask();
}

// A method of its own, so that the delayed call can name it.
void NotificationsRequestAuthorizationCommand::Ask() { NotificationsController->RequestAuthorization(); }
}

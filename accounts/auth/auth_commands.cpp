#include "accounts/auth/auth_commands.h"
#include "services/validation/validation_controller.h"

namespace accounts {

// A new guest is "Guest", whatever the quiz was told. Any other name that a guest has was saved on the name page.
void SetUserNameIfEmpty::Execute() {
    const QString guestName = "Guest";
    const AuthUser& user = *AuthController->User();
    const bool isGuest = AuthController->Method() == &AuthMethod::Guest;
    const bool hasOwnName = !user.DisplayName.trimmed().isEmpty() && user.DisplayName != guestName;
    if (hasOwnName ? !(isGuest && user.IsNewUser) : isGuest && user.DisplayName == guestName) return;

    const bool hasEmail = !user.Email.trimmed().isEmpty();
    if (!hasEmail && !isGuest) return;
    const QString name = hasEmail ? user.Email.section('@', 0, -2) : guestName;
    if (services::ValidationFailReason reason{}; !AuthController->TryChangeProfileName(name, true, reason))
        Log.Warn("Failed to set email as name. Reason : {0}", reason);
}

void LogOutCommand::Execute() {
    if (!AuthController->IsAuthenticated()) return;
    EventMap->MapOnce(AuthEvent::LogOutComplete, this, [run = Retain()] { run.Release(); });
    AuthController->LogOut();
}
}

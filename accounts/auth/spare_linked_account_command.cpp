#include "accounts/auth/spare_linked_account_command.h"
#include "accounts/auth/internal/auth_session.h"

namespace accounts {

void SpareLinkedAccountCommand::Execute(UserDeletionContext context) {
    if (context != UserDeletionContext::LogOut || !AuthSession::CheckLinkWasTried()) return;
    const RunHandle run = Retain();
    auto found = [this, run] { Identity->CurrentUser()->IsAnonymous() ? run.Release() : run.Break(); };
    // An account that is gone, or no longer this session's, is not ours to delete.
    auto failed = [this, run](AuthError reason, const std::exception_ptr& error) {
        reason == AuthError::UserNotFound || !Identity->CurrentUser() ? run.Break() : run.Fail(error);
    };
    Identity->Reload({this, found}, {this, failed});
}
}

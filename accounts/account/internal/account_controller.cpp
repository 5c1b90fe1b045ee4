/*
 * Looks the account node up in the user data on each call, and announces a frame when adding it
 * reports a change.
 */
#include "accounts/account/internal/account_controller.h"

namespace accounts {

UserAccount* AccountController::Account() const {
    // After destruction the injected controller is not asked, so a late caller gets null.
    UserData* data = IsDestroyed() ? nullptr : UserDataController->Data();
    return data ? &data->Account : nullptr;
}

void AccountController::AddProfileFrame(UserProfileFrame frame, bool setAsCurrent) {
    if (IsLoaded() && Account()->AddFrame(frame, setAsCurrent).frameChanged) Dispatcher->Dispatch(AccountEvent::FrameChanged, frame);
}
}

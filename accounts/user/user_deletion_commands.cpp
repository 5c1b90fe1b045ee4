#include "accounts/user/user_deletion_commands.h"
#include "ui/popups/generic_popup_data.h"

namespace accounts {

void UserDeleteCommand::Execute() {
    const RunHandle run = Retain();
    UserController->DeleteImpl(UserController->User(), {this, [run] { run.Release(); }},
                               {this, [run](const std::exception_ptr& error) { run.Fail(error); }});
}

void UserDeleteShowWaitMessageCommand::Execute(UserDeletionContext context) {
    auto message =
        ui::GenericPopupData::New(context == UserDeletionContext::Delete ? "Deleting account..." : "Logging out...", "Please wait.");
    message.SetNoButtons().OnOpen({this, [run = Retain()] { run.Release(); }});
    PopupController->Open(ui::Popups::Generic, message, ui::PopupBehavior::OpenOnTop);
}

void UserHandleDeleteSuccessCommand::Execute(UserDeletionContext context) {
    if (context == UserDeletionContext::LogOut) return;
    auto message = ui::GenericPopupData::New("Account deleted", "You have successfully deleted your account.");
    message.SetOkLabel("Log Out").OnClose({this, [run = Retain()](ui::GenericPopupButton) { run.Release(); }});
    PopupController->Open(ui::Popups::Generic, message, ui::PopupBehavior::OpenOnTop);
}

void UserHandleDeleteFailCommand::Execute(const std::exception_ptr&) {
    auto message = ui::GenericPopupData::New("Oops!\nSomething went wrong", "Please try again.");
    message.OnClose({this, [run = Retain()](ui::GenericPopupButton) { run.Release(); }});
    PopupController->Open(ui::Popups::Generic, message);
}
}

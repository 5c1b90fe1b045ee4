#pragma once
#include "accounts/user/user_controller.h"
#include "framework/commands/command.h"
#include "ui/popups/popup_controller.h"

namespace accounts {

class UserDeleteCommand final : public Command<> {
    Inject<IUserController> UserController{this};
    void Execute() override;
};

// Goes on when the message has been shown.
class UserDeleteShowWaitMessageCommand final : public Command<UserDeletionContext> {
    Inject<ui::IPopupController> PopupController{this};
    void Execute(UserDeletionContext context) override;
};

class UserDeleteHideWaitMessageCommand final : public Command<> {
    Inject<ui::IPopupController> PopupController{this};
    void Execute() override { PopupController->Close(ui::Popups::Generic); }
};

// These two go on when their message has been closed.
class UserHandleDeleteSuccessCommand final : public Command<UserDeletionContext> {
    Inject<ui::IPopupController> PopupController{this};
    void Execute(UserDeletionContext context) override;
};

class UserHandleDeleteFailCommand final : public Command<std::exception_ptr> {
    Inject<ui::IPopupController> PopupController{this};
    void Execute(const std::exception_ptr& error) override;
};
}

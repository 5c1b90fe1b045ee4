#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/auth/good_news_command.h"
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/logger.h"

namespace accounts {

// Does not wait for the mail to go out.
class SendVerificationMessageCommand final : public Command<bool> {
    Logger Log{this, LogLevel::Debug};
    Inject<IAuthController> AuthController{this};
    void Execute(bool ignoreIfUserNotNew) override;
};

// The time of sending starts the cool-down, and proves later that the app asked for the mail.
class UpdateUserVerificationDataCommand final : public Command<> {
    Logger Log{this, LogLevel::Debug};
    Inject<IUserDataController> UserDataController{this};
    void Execute() override;
};

class FinaliseUserVerificationCommand final : public Command<> {
    Inject<IAuthController> AuthController{this};
    Inject<IUserDataController> UserDataController{this};
    void Execute() override;
};

class ShowUserVerifiedMessageCommand final : public GoodNewsCommand {
    void Execute() override { ThankForVerifying(); }
};
}

#pragma once
#include "accounts/attribution/apps_flyer_controller.h"
#include "accounts/customer_id/customer_id_controller.h"
#include "accounts/user/user_controller.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"

namespace accounts {

class UserLogInCommand final : public Command<> {
    Logger Log{this, LogLevel::Debug};
    Inject<IUserController> UserController{this};
    Inject<IAppsFlyerController> AppsFlyerController{this};
    Inject<ICustomerIdController> CustomerIdController{this};
    Inject<IEventMap> EventMap{this};
    void Execute() override;
};

class UserLogOutCommand final : public Command<> {
    Inject<IUserController> UserController{this};
    void Execute() override { UserController->LogOut(); }
};
}

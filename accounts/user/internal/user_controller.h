#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/user/user_controller.h"
#include "engine_layer/app_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "services/server/server_commands.h"

namespace accounts {

class UserController final : public Object, public IUserController {
    Logger Log{this, LogLevel::Debug};
    Inject<IEventMap> EventMap{this};
    Inject<IAuthController> AuthController{this};
    Inject<services::IServerController> ServerController{this};
    Inject<IAppController> AppController{this};

    const services::User* User() const override { return user ? &*user : nullptr; }
    void LogIn(const QString& appsFlyerId, const QString& customerId) override;
    void LogOut() override;
    void Delete(UserDeletionContext context) override;
    void DeleteImpl(const services::User* leaving, const Callback<>& onComplete, const Callback<std::exception_ptr>& onError) override;

    void OnLogInAnswer(const services::UserLoginCommand& command);
    void CreateUserFolder();
    std::exception_ptr LogFailure(const services::ServerCommandHttpBase& command, const QString& what) const;

    std::optional<services::User> user;
};
}

#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/user/user_controller.h"
#include "app/server/server_commands.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "framework/engine_layer/app_controller.h"
#include "framework/engine_layer/logger.h"

namespace accounts {

class UserController final : public Object, public IUserController {
    Logger Log{this, LogLevel::Debug};
    Inject<IEventMap> EventMap{this};
    Inject<IAuthController> AuthController{this};
    Inject<app::IServerController> ServerController{this};
    Inject<IAppController> AppController{this};

    const app::User* User() const override { return user ? &*user : nullptr; }
    void LogIn(const QString& appsFlyerId, const QString& customerId) override;
    void LogOut() override;
    void Delete(UserDeletionContext context) override;
    void DeleteImpl(const app::User* leaving, const Callback<>& onComplete, const Callback<std::exception_ptr>& onError) override;

    void OnLogInAnswer(const app::UserLoginCommand& command);
    void CreateUserFolder();
    std::exception_ptr LogFailure(const QString& text) const;

    std::optional<app::User> user;
};
}

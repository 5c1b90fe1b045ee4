#include "accounts/user/internal/user_controller.h"
#include <QDir>
#include "services/user_exception.h"

namespace accounts {

void UserController::LogIn(const QString& appsFlyerId, const QString& customerId) {
    Log.Debug("Load");
    if (user) throw std::logic_error("Profile already loaded");
    EventMap->Dispatch(UserEvent::LogInStart);
    auto absentIfBlank = [](const QString& id) { return id.trimmed().isEmpty() ? QString() : id; };
    ServerController->Command<services::UserLoginCommand>()
        ->SetData({absentIfBlank(appsFlyerId), customerId, absentIfBlank(AuthController->TryGetUserFacebookId())})
        .OnComplete({this, &UserController::OnLogInAnswer})
        .Send();
}

void UserController::OnLogInAnswer(const services::UserLoginCommand& command) {
    const std::optional<services::User>& reply = command.Response();
    if (!reply || reply->Id <= 0) { // the id names the user's folder
        const auto failure = LogFailure(command, "Get profile endpoint failure. Result: ");
        return EventMap->Dispatch(UserEvent::LogInFail,
                                  std::make_exception_ptr(services::UserException(services::UserExceptionType::LoginFail, failure)));
    }
    Log.Debug("Response content: {0}", records::toJsonText(*reply));
    Log.Debug("Response raw: " + command.ResponseRaw());
    Log.Debug("Loading complete");
    user = reply;
    CreateUserFolder();
    EventMap->Dispatch(UserEvent::LogInSuccess);
}

void UserController::CreateUserFolder() {
    const QDir folder(AppController->PersistentDataPath() + u'/' + QString::number(user->Id));
    if (folder.exists()) return Log.Debug("Player data folder already exists: " + folder.path());
    Log.Debug("Creating player data folder...");
    Log.Debug("Path: " + folder.path());
    folder.mkpath(".") ? Log.Debug("Done") : Log.Error("Cannot create " + folder.path());
}

void UserController::LogOut() {
    Log.Debug("Unload");
    if (!user) return Log.Warn("Profile not loaded");
    user.reset();
}

void UserController::Delete(UserDeletionContext context) {
    Log.Debug("Delete");
    if (!user) throw std::logic_error("Profile not loaded");
    EventMap->Dispatch(UserEvent::DeleteStart, context);
}

void UserController::DeleteImpl(const services::User* leaving, const Callback<>& onComplete, const Callback<std::exception_ptr>& onError) {
    if (!leaving) return onError(std::make_exception_ptr(std::invalid_argument("Specified player profile can't be null")));
    auto answered = [this, onComplete, onError](const services::UserDeleteCommand& command) {
        if (!command.IsSuccess()) return onError(LogFailure(command, "Delete user endpoint failure. Result: "));
        Log.Debug("User deleted");
        onComplete();
    };
    ServerController->Command<services::UserDeleteCommand>()->OnComplete({this, answered}).Send();
}

std::exception_ptr UserController::LogFailure(const services::ServerCommandHttpBase& command, const QString& what) const {
    Log.Error(what + command.ResponseRaw());
    return command.Failure(what + command.ResponseRaw());
}
}

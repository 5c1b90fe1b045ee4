#pragma once
#include <exception>
#include "framework/core/callback.h"
#include "framework/core/event.h"
#include "services/server/server_records.h"

namespace accounts {

enum class UserDeletionContext { Delete = 0, LogOut = 1 }; // a guest's log-out deletes the guest

struct UserEvent {
    inline static constexpr Event<> LogInStart{type<UserEvent>, "LogInStart"};
    inline static constexpr Event<> LogInSuccess{type<UserEvent>, "LogInSuccess"};
    inline static constexpr Event<std::exception_ptr> LogInFail{type<UserEvent>, "LogInFail"}; // a services::UserException

    inline static constexpr Event<UserDeletionContext> DeleteStart{type<UserEvent>, "DeleteStart"};
    inline static constexpr Event<UserDeletionContext> DeleteProceed{type<UserEvent>, "DeleteProceed"};
    inline static constexpr Event<UserDeletionContext> DeleteSuccess{type<UserEvent>, "DeleteSuccess"};
    inline static constexpr Event<std::exception_ptr> DeleteFail{type<UserEvent>, "DeleteFail"};
};

// The signed-in user as the app's own server knows them.
class IUserController {
public:
    virtual ~IUserController() = default;

    virtual const services::User* User() const = 0; // null before the log-in and after the log-out
    bool IsLoaded() const { return User(); }

    // Ends in LogInSuccess or LogInFail, in a later frame. Throws while loaded.
    virtual void LogIn(const QString& appsFlyerId, const QString& customerId) = 0;
    virtual void LogOut() = 0; // only forgets the record

    // Starts the whole deletion, with its popups and the log-out at its end. Throws unless loaded.
    virtual void Delete(UserDeletionContext context) = 0;
    // The last step of that: the user on the server.
    virtual void DeleteImpl(const services::User* user, const Callback<>& onComplete, const Callback<std::exception_ptr>& onError) = 0;
};
}

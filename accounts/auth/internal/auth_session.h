#pragma once
#include <optional>
#include "accounts/auth/auth_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_bus.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"

namespace accounts {

// Who is signed in and how, and what the device remembers of that.
class AuthSession final : public Object {
public:
    AuthUser* User() { return user ? &*user : nullptr; }
    bool IsOf(const QString& userId) const { return user && user->UserId == userId; }
    const AuthMethodBase* Method() const { return method; }
    AuthType Type() const { return type; }

    void Begin(const AuthUser& signedIn, const AuthMethodBase& with, AuthType how);
    void SetLoginMethod(const AuthMethodBase& to);
    void End();
    // The service has ended it, and the user has not been told yet.
    bool IsOver() const { return isOver; }
    void TellThatItIsOver();

    const AuthMethodBase* GetLastAuthMethod();
    static bool CheckGuestModeWasUsedOnThisDevice();
    // From then until the session ends, only the service knows whether a guest still is one: its answer may have been lost.
    static void MarkLinkWasTried();
    static bool CheckLinkWasTried();

private:
    Logger Log{this, LogLevel::Debug};
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<IEventBus> EventBus{this};

    static void MarkGustModeWasUsedOnThisDevice();

    std::optional<AuthUser> user;
    const AuthMethodBase* method = nullptr;
    AuthType type = AuthType::Unknown;
    bool isOver = false;
};
}

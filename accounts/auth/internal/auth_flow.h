#pragma once
#include "accounts/auth/internal/auth_processors.h"
#include "accounts/auth/internal/auth_session.h"
#include "engine/scene/stage.h"
#include "framework/core/event_map.h"

namespace accounts {

// One side of the session controller: it asks processors, changes the session and tells of both.
class AuthFlow : public Object {
protected:
    using OnDone = AuthProcessorBase::OnDone;
    using OnFail = AuthProcessorBase::OnFail;

    Logger Log{this, LogLevel::Debug};
    Inject<IEventMap> EventMap{this};
    Inject<AuthSession> Session{this};
    Inject<AuthProcessors> Processors{this};

    AuthProcessorBase& SessionProcessor() { return Processors->Of(Session->Method()); }

    // To be called once the identity service has ended the session. Nothing may stay behind: a provider would sign in again
    // unasked, even to an account that was deleted.
    void GiveUpSession(const AuthMethodBase* method) {
        Stage::Guard("giving up a session", [&] { Processors->Of(method).LogOut(); });
        Session->TellThatItIsOver();
    }

    // Tells of an outcome, then that the request is complete. Touches are blocked until the latter, so no listener's fault may keep
    // it back.
    template <class... Ts> void Finish(const Event<>& complete, const Event<Ts...>& outcome, const std::type_identity_t<Ts>&... values) {
        Stage::Guard("account request", [&] { EventMap->Dispatch(outcome, values...); });
        EventMap->Dispatch(complete);
    }

    // False for what a user brings about in the ordinary way.
    static bool IsError(AuthError reason) {
        return reason != AuthError::WrongPassword && reason != AuthError::UserNotFound && reason != AuthError::MissingEmail &&
               reason != AuthError::Cancelled;
    }
};
}

#include "engine/cloud/identity/http_identity.h"
#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>
#include "engine/cloud/identity/identity_protocol.h"
#include "engine/device/clock.h"
#include "engine/files/storage.h"
#include "engine/scene/stage.h"

namespace {
constexpr qint64 idTokenSpareSeconds = 300; // so that none expires on its way

QString identitySessionPath() { return Storage::DataPath("session.json"); }

QString signInOperation(const Credential& credential) { return credential.IsPassword() ? "signInWithPassword" : "signInWithIdp"; }

bool endsSession(AuthError reason) {
    return reason == AuthError::UserNotFound || reason == AuthError::UserDisabled || reason == AuthError::UserTokenExpired ||
           reason == AuthError::InvalidUserToken;
}
}

HttpIdentity::HttpIdentity() : stored(Storage::Read(identitySessionPath()).value_or(QByteArray())) {
    const QJsonDocument file = QJsonDocument::fromJson(stored);
    Session found{.user = identity_protocol::ReadUser(file["user"].toObject()), .refreshToken = file["refreshToken"].toString()};
    if (!found.user.UserId.isEmpty() && !found.refreshToken.isEmpty()) session = found;
}

void HttpIdentity::SignIn(const Credential& credential, const OnDone& onDone, const OnFail& onFail) {
    BeginSession(signInOperation(credential), identity_protocol::RequestOf(credential), onDone, onFail);
}

void HttpIdentity::SignInAnonymously(const OnDone& onDone, const OnFail& onFail) {
    if (session && session->user.IsAnonymous()) return Stage::Post(onDone);
    BeginSession("signUp", {{"returnSecureToken", true}}, onDone, onFail);
}

void HttpIdentity::CreateUser(const QString& email, const QString& password, const OnDone& onDone, const OnFail& onFail) {
    BeginSession("signUp", identity_protocol::RequestOf(Credential::OfEmail(email, password)), onDone, onFail);
}

void HttpIdentity::SignOut() {
    QFile file(identitySessionPath());
    if (file.exists() && !file.remove()) throw StorageException(file.fileName(), file.errorString());
    session.reset();
    stored.clear();
}

void HttpIdentity::RefreshToken(const Callback<QString>& onToken, const OnFail& onFail) {
    if (!RequireUser(onFail)) return;
    auto renewed = [=, this, userId = session->user.UserId](const QJsonObject& reply) {
        if (!RequireSameUser(userId, onFail)) return;
        session->TakeTokens(reply);
        Store();
        onToken(reply["idToken"].toString());
    };
    auto refused = [=, this, sent = session->refreshToken](AuthError reason, const std::exception_ptr& error) {
        if (endsSession(reason) && session && session->refreshToken == sent) Stage::Guard("ending the session", [this] { SignOut(); });
        onFail(reason, error);
    };
    identity_protocol::Refresh(session->refreshToken, *this, {this, renewed}, {this, refused});
}

void HttpIdentity::Reload(const OnDone& onDone, const OnFail& onFail) {
    auto found = [=, this](const IdentityUser& user) {
        if (!RequireSameUser(user.UserId, onFail)) return;
        session->user = user;
        Store();
        onDone();
    };
    WithToken({this, [=, this](const QString& token) { LookUp(token, {this, found}, onFail); }}, onFail);
}

void HttpIdentity::Link(const Credential& credential, const OnDone& onDone, const OnFail& onFail) {
    auto linked = [credential](IdentityUser& user) {
        user.ProviderIds << credential.providerId;
        if (credential.IsPassword()) user.Email = credential.email;
    };
    CallAsUser(credential.IsPassword() ? "signUp" : "signInWithIdp", identity_protocol::RequestOf(credential), linked, onDone, onFail);
}

void HttpIdentity::ReAuthenticate(const Credential& credential, const OnDone& onDone, const OnFail& onFail) {
    if (!RequireUser(onFail)) return;
    auto proved = [=, this](const QJsonObject& reply) {
        if (!RequireSameUser(reply["localId"].toString(), onFail)) return;
        session->TakeTokens(reply);
        Store();
        onDone();
    };
    identity_protocol::Call(signInOperation(credential), identity_protocol::RequestOf(credential), *this, {this, proved}, onFail);
}

void HttpIdentity::SendEmailVerification(const OnDone& onDone, const OnFail& onFail) {
    CallAsUser("sendOobCode", {{"requestType", "VERIFY_EMAIL"}}, nullptr, onDone, onFail);
}

void HttpIdentity::UpdateEmail(const QString& email, const OnDone& onDone, const OnFail& onFail) {
    auto updated = [email](IdentityUser& user) {
        user.Email = email;
        user.EmailVerified = false;
    };
    CallAsUser("update", {{"email", email}, {"returnSecureToken", true}}, updated, onDone, onFail);
}

void HttpIdentity::UpdateProfile(const QString& displayName, const QString& photoUrl, const OnDone& onDone, const OnFail& onFail) {
    QJsonObject request;
    QJsonArray removed;
    auto put = [&](const char* member, const char* attribute, const QString& value) {
        if (value.isEmpty())
            removed << attribute;
        else
            request[member] = value;
    };
    put("displayName", "DISPLAY_NAME", displayName);
    put("photoUrl", "PHOTO_URL", photoUrl);
    if (!removed.isEmpty()) request["deleteAttribute"] = removed;
    auto updated = [=](IdentityUser& user) {
        user.DisplayName = displayName;
        user.PhotoUrl = photoUrl;
    };
    CallAsUser("update", request, updated, onDone, onFail);
}

void HttpIdentity::SendPasswordReset(const QString& email, const OnDone& onDone, const OnFail& onFail) {
    QJsonObject request{{"requestType", "PASSWORD_RESET"}, {"email", email}};
    identity_protocol::Call("sendOobCode", request, *this, {this, [onDone](const QJsonObject&) { onDone(); }}, onFail);
}

void HttpIdentity::LookUp(const QString& idToken, const Callback<IdentityUser>& onUser, const OnFail& onFail) {
    identity_protocol::LookUp(idToken, *this, onUser, onFail);
}

// Not every reply has tokens.
void HttpIdentity::Session::TakeTokens(const QJsonObject& reply) {
    refreshToken = reply["refreshToken"].toString(refreshToken);
    if (!reply["idToken"].isString()) return;
    idToken = reply["idToken"].toString();
    idTokenTakenAt = Clock::Now().toSecsSinceEpoch();
    idTokenUsableSeconds = reply["expiresIn"].toString().toLongLong() - idTokenSpareSeconds;
}

// The former user stays until all is known of the new one.
void HttpIdentity::BeginSession(const QString& operation, const QJsonObject& request, const OnDone& onDone, const OnFail& onFail) {
    auto signedIn = [=, this](const QJsonObject& reply) {
        auto found = [=, this](const IdentityUser& user) {
            if (user.UserId.isEmpty())
                return onFail(AuthError::Failure, std::make_exception_ptr(IdentityException("The account has no id")));
            session = Session{.user = user};
            session->user.IsNew = operation == "signUp" || reply["isNewUser"].toBool();
            session->TakeTokens(reply);
            Store();
            onDone();
        };
        LookUp(reply["idToken"].toString(), {this, found}, onFail);
    };
    identity_protocol::Call(operation, request, *this, {this, signedIn}, onFail);
}

void HttpIdentity::CallAsUser(const QString& operation, const QJsonObject& request, const Change& change, const OnDone& onDone,
                              const OnFail& onFail) {
    auto send = [=, this](const QString& token) {
        auto answered = [=, this, userId = session->user.UserId](const QJsonObject& reply) {
            if (!RequireSameUser(userId, onFail)) return;
            session->TakeTokens(reply);
            if (change) change(session->user);
            Store();
            onDone();
        };
        QJsonObject signedRequest = request;
        signedRequest["idToken"] = token;
        identity_protocol::Call(operation, signedRequest, *this, {this, answered}, onFail);
    };
    WithToken({this, send}, onFail);
}

void HttpIdentity::WithToken(const Callback<QString>& onToken, const OnFail& onFail) {
    if (session && Clock::IsRecent(session->idTokenTakenAt, session->idTokenUsableSeconds))
        onToken(session->idToken);
    else
        RefreshToken(onToken, onFail);
}

bool HttpIdentity::RequireUser(const OnFail& onFail) {
    if (session) return true;
    Stage::Post([onFail] {
        onFail(AuthError::UserNotFound, std::make_exception_ptr(IdentityException("The identity service's user was not found")));
    });
    return false;
}

bool HttpIdentity::RequireSameUser(const QString& userId, const OnFail& onFail) const {
    if (session && session->user.UserId == userId) return true;
    onFail(AuthError::UserMismatch, std::make_exception_ptr(IdentityException("The answer is not about the current user")));
    return false;
}

// A session that cannot be written is reported, and holds for this run.
void HttpIdentity::Store() {
    QJsonObject file{{"user", identity_protocol::WriteUser(session->user)}, {"refreshToken", session->refreshToken}};
    QByteArray bytes = QJsonDocument(file).toJson(QJsonDocument::Compact);
    if (bytes == stored) return;
    Stage::Guard("storing the session", [&] {
        Storage::Write(identitySessionPath(), bytes, Storage::Access::OwnerOnly);
        stored = bytes;
    });
}

#pragma once
#include <QJsonObject>
#include <functional>
#include <optional>
#include "engine/cloud/identity/identity.h"

// The identity service over its public HTTP protocol. The session lies in the data folder, readable by its owner only.
class HttpIdentity final : public Object, public IIdentity {
public:
    HttpIdentity();
    const IdentityUser* CurrentUser() const override { return session ? &session->user : nullptr; }
    void SignIn(const Credential& credential, const OnDone& onDone, const OnFail& onFail) override;
    void SignInAnonymously(const OnDone& onDone, const OnFail& onFail) override;
    void CreateUser(const QString& email, const QString& password, const OnDone& onDone, const OnFail& onFail) override;
    void SignOut() override;
    void RefreshToken(const Callback<QString>& onToken, const OnFail& onFail) override;
    void Reload(const OnDone& onDone, const OnFail& onFail) override;
    void Link(const Credential& credential, const OnDone& onDone, const OnFail& onFail) override;
    void ReAuthenticate(const Credential& credential, const OnDone& onDone, const OnFail& onFail) override;
    void SendEmailVerification(const OnDone& onDone, const OnFail& onFail) override;
    void UpdateEmail(const QString& email, const OnDone& onDone, const OnFail& onFail) override;
    void UpdateProfile(const QString& displayName, const QString& photoUrl, const OnDone& onDone, const OnFail& onFail) override;
    void SendPasswordReset(const QString& email, const OnDone& onDone, const OnFail& onFail) override;
    void LookUp(const QString& idToken, const Callback<IdentityUser>& onUser, const OnFail& onFail) override;

private:
    struct Session {
        void TakeTokens(const QJsonObject& reply);
        IdentityUser user;
        QString refreshToken;
        QString idToken; // never stored
        qint64 idTokenTakenAt = 0, idTokenUsableSeconds = 0;
    };
    using Change = std::function<void(IdentityUser&)>;

    void BeginSession(const QString& operation, const QJsonObject& request, const OnDone& onDone, const OnFail& onFail);
    // Sends the request with the user's token, then applies the change to what is known of the user.
    void CallAsUser(const QString& operation, const QJsonObject& request, const Change& change, const OnDone& onDone, const OnFail& onFail);
    void WithToken(const Callback<QString>& onToken, const OnFail& onFail);
    bool RequireUser(const OnFail& onFail);
    bool RequireSameUser(const QString& userId, const OnFail& onFail) const;
    void Store();

    std::optional<Session> session;
    QByteArray stored; // what the file holds
};

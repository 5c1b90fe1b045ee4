#include "backend/internal/identity.h"
#include <QJsonArray>
#include "backend/internal/database.h"
#include "backend/internal/secrets.h"
#include "backend/internal/switchboard.h"

namespace backend {
namespace {

constexpr int ShortestPassword = 6;
constexpr int MostWrongPasswords = 10;
constexpr qint64 LockMilliseconds = 5 * 60'000;
constexpr qint64 RecentLoginMilliseconds = 5 * 60'000;

QJsonObject Joined(QJsonObject object, const QJsonObject& more) {
    for (const QString& key : more.keys()) object[key] = more[key];
    return object;
}

}

Identity::Identity(Database& database, const Switchboard& switchboard, Sessions& sessions, const Providers& providers, Outbox& outbox,
                   bool cheapPasswordHash) :
    database(database),
    switchboard(switchboard),
    sessions(sessions),
    providers(providers),
    outbox(outbox),
    cheapPasswordHash(cheapPasswordHash) {}

QJsonObject Identity::Operate(const QString& operation, const QJsonObject& request) {
    static const QMap<QString, QJsonObject (Identity::*)(const QJsonObject&)> Operations{
        {"signUp", &Identity::SignUp},
        {"signInWithPassword", &Identity::SignInWithPassword},
        {"signInWithIdp", &Identity::SignInWithIdp},
        {"lookup", &Identity::Lookup},
        {"update", &Identity::Update},
        {"sendOobCode", &Identity::SendOobCode},
        {"delete", &Identity::Delete},
        {"token", &Identity::Token},
    };
    if (!Operations.contains(operation)) throw Refusal{404, "There is no such operation"};
    const Switches switches = switchboard.Current();
    const bool meant = switches.identityErrorOperation.isEmpty() || switches.identityErrorOperation == operation;
    if (meant && !switches.identityError.isEmpty()) throw Refusal{400, switches.identityError};
    return (this->*Operations[operation])(request);
}

void Identity::Redeem(const QString& code, const QString& newPassword) {
    const bool reset = outbox.Find(code).kind == Mail::Kind::PasswordReset;
    const QString hash = reset ? NewPasswordHash(newPassword) : QString();
    database.Transact([&] {
        const Outbox::OpenLink link = outbox.Find(code);
        Account account = accounts.Find(link.accountId).value();
        account.emailVerified = true;
        if (reset) {
            account.passwordHash = hash;
            account.wrongPasswords = 0;
            ++account.generation;
        }
        accounts.Save(account);
        outbox.CloseLinks(account.id, link.kind);
    });
}

QJsonObject Identity::SignUp(const QJsonObject& request) {
    const bool linking = request.contains("idToken");
    if (!linking && !request.contains("email") && !request.contains("password")) return SignIn(NewAccount());
    const QString email = NormalEmail(request["email"].toString());
    // Linking again, after the reply to the first time was lost, is a sign-in.
    if (linking) {
        const Account owner = Owner(request);
        if (owner.email == email && !owner.passwordHash.isEmpty()) return SignInWithPassword(request);
    }
    const QString hash = NewPasswordHash(request["password"].toString());
    return database.Transact([&] {
        Account account = linking ? Owner(request) : NewAccount();
        if (!account.passwordHash.isEmpty()) throw Refusal{400, "PROVIDER_ALREADY_LINKED"};
        ChangeEmail(account, email);
        account.passwordHash = hash;
        return SignIn(account);
    });
}

QJsonObject Identity::SignInWithPassword(const QJsonObject& request) {
    const Account checked = CheckPassword(NormalEmail(request["email"].toString()), request["password"].toString());
    return database.Transact([&] {
        std::optional<Account> account = accounts.Find(checked.id);
        if (!account || account->generation != checked.generation) throw Refusal{400, "INVALID_LOGIN_CREDENTIALS"}; // changed meanwhile
        account->wrongPasswords = 0;
        return Joined(SignIn(*account), {{"registered", true}});
    });
}

QJsonObject Identity::SignInWithIdp(const QJsonObject& request) {
    const ProviderUser user = providers.Verify(Form(request["postBody"].toString()));
    const bool linking = request.contains("idToken");
    return database.Transact([&]() -> QJsonObject {
        const std::optional<Account> linked = accounts.FindByProvider(user.provider, user.subject);
        if (!linked && !linking && accounts.FindByEmail(user.email)) {
            return {{"needConfirmation", true}, {"providerId", user.provider}, {"email", user.email}};
        }
        Account account = linking ? Owner(request) : linked.value_or(NewAccount());
        if (linked && linked->id != account.id) throw Refusal{400, "FEDERATED_USER_ID_ALREADY_LINKED"};
        if (!linked) Link(account, user);
        return Joined(SignIn(account), {{"providerId", user.provider}, {"isNewUser", !linked && !linking}});
    });
}

QJsonObject Identity::Lookup(const QJsonObject& request) { return {{"users", QJsonArray{Describe(Reader(request))}}}; }

QJsonObject Identity::Update(const QJsonObject& request) {
    const std::optional<IdToken> token = sessions.Read(request["idToken"].toString());
    if (token && token->expired) throw Refusal{400, "TOKEN_EXPIRED"};
    const QString hash = request.contains("password") ? NewPasswordHash(request["password"].toString()) : QString();
    return database.Transact([&] {
        Account account = Owner(request);
        const bool sensitive = request.contains("email") || request.contains("password");
        if (sensitive && !switchboard.IsRecent(token->signedInAt, RecentLoginMilliseconds)) {
            throw Refusal{400, "CREDENTIAL_TOO_OLD_LOGIN_AGAIN"};
        }
        if (request.contains("email")) ChangeEmail(account, NormalEmail(request["email"].toString()));
        if (request.contains("password")) account.passwordHash = hash;
        if (sensitive) ++account.generation;
        const QJsonArray deleted = request["deleteAttribute"].toArray();
        account.displayName = deleted.contains("DISPLAY_NAME") ? QString() : request["displayName"].toString(account.displayName);
        account.photoUrl = deleted.contains("PHOTO_URL") ? QString() : request["photoUrl"].toString(account.photoUrl);
        accounts.Save(account);
        return Joined(Describe(account), sensitive ? sessions.Begin(account, token->signedInAt) : QJsonObject());
    });
}

QJsonObject Identity::SendOobCode(const QJsonObject& request) {
    return database.Transact([&]() -> QJsonObject {
        if (request["requestType"] == "VERIFY_EMAIL") {
            const Account account = Reader(request);
            if (account.email.isEmpty()) throw Refusal{400, "MISSING_EMAIL"};
            outbox.Send(Mail::Kind::Verification, account);
            return {{"email", account.email}};
        }
        if (request["requestType"] != "PASSWORD_RESET") throw Refusal{400, "INVALID_REQ_TYPE"};
        const QString email = NormalEmail(request["email"].toString());
        const std::optional<Account> account = accounts.FindByEmail(email);
        if (!account && !switchboard.Current().protectAddresses) throw Refusal{400, "EMAIL_NOT_FOUND"};
        if (account) outbox.Send(Mail::Kind::PasswordReset, *account);
        return {{"email", email}};
    });
}

QJsonObject Identity::Delete(const QJsonObject& request) {
    accounts.Delete(Owner(request).id);
    return {};
}

Account Identity::NewAccount() const { return {.id = RandomText(14), .createdAt = switchboard.Now()}; }

Account Identity::Reader(const QJsonObject& request) {
    const std::optional<IdToken> token = sessions.Read(request["idToken"].toString());
    if (!token || token->expired) throw Refusal{400, "INVALID_ID_TOKEN"};
    const std::optional<Account> account = accounts.Find(token->accountId);
    if (!account) throw Refusal{400, "USER_NOT_FOUND"};
    return *account;
}

Account Identity::Owner(const QJsonObject& request) {
    const Account account = Reader(request);
    if (sessions.Read(request["idToken"].toString())->generation != account.generation) throw Refusal{400, "TOKEN_EXPIRED"};
    return account;
}

Account Identity::CheckPassword(const QString& email, const QString& password) {
    if (password.isEmpty()) throw Refusal{400, "MISSING_PASSWORD"};
    const bool discreet = switchboard.Current().protectAddresses;
    // The try counts as wrong before it is judged, or many at once would get past the limit.
    const Account tried = database.Transact([&] {
        std::optional<Account> account = accounts.FindByEmail(email);
        if (!account) throw Refusal{400, discreet ? "INVALID_LOGIN_CREDENTIALS" : "EMAIL_NOT_FOUND"};
        if (!switchboard.IsRecent(account->lastWrongAt, LockMilliseconds)) account->wrongPasswords = 0;
        if (account->wrongPasswords >= MostWrongPasswords) throw Refusal{400, "TOO_MANY_ATTEMPTS_TRY_LATER"};
        ++account->wrongPasswords;
        account->lastWrongAt = switchboard.Now();
        accounts.Save(*account);
        return *account;
    });
    if (!PasswordMatches(tried.passwordHash, password)) throw Refusal{400, discreet ? "INVALID_LOGIN_CREDENTIALS" : "INVALID_PASSWORD"};
    return tried;
}

QString Identity::NewPasswordHash(const QString& password) const {
    if (password.isEmpty()) throw Refusal{400, "MISSING_PASSWORD"};
    if (password.size() < ShortestPassword) throw Refusal{400, "WEAK_PASSWORD : Password should be at least 6 characters"};
    return HashPassword(password, cheapPasswordHash);
}

void Identity::ChangeEmail(Account& account, const QString& email) {
    if (email == account.email) return;
    if (accounts.FindByEmail(email)) throw Refusal{400, "EMAIL_EXISTS"};
    account.email = email;
    account.emailVerified = false;
    outbox.CloseLinks(account.id, Mail::Kind::Verification); // they went to the old address
    outbox.CloseLinks(account.id, Mail::Kind::PasswordReset);
}

// The provider fills in what the account lacks.
void Identity::Link(Account& account, const ProviderUser& user) {
    if (accounts.Providers(account).contains(user.provider)) throw Refusal{400, "PROVIDER_ALREADY_LINKED"};
    if (account.email.isEmpty()) ChangeEmail(account, user.email);
    if (account.email == user.email && user.emailVerified) account.emailVerified = true;
    if (account.displayName.isEmpty()) account.displayName = user.name;
    if (account.photoUrl.isEmpty()) account.photoUrl = user.picture;
    accounts.Save(account);
    accounts.Link(account, user.provider, user.subject);
}

QJsonObject Identity::SignIn(Account account) {
    return database.Transact([&] {
        account.lastLoginAt = switchboard.Now();
        accounts.Save(account);
        return Joined(Describe(account), sessions.Begin(account, account.lastLoginAt));
    });
}

QJsonObject Identity::Describe(const Account& account) {
    QJsonObject description{
        {"localId", account.id},
        {"emailVerified", account.emailVerified},
        {"createdAt", QString::number(account.createdAt)},
        {"lastLoginAt", QString::number(account.lastLoginAt)},
    };
    if (!account.email.isEmpty()) description["email"] = account.email;
    if (!account.displayName.isEmpty()) description["displayName"] = account.displayName;
    if (!account.photoUrl.isEmpty()) description["photoUrl"] = account.photoUrl;
    QJsonArray linked;
    for (const QString& provider : accounts.Providers(account)) linked.append(QJsonObject{{"providerId", provider}});
    if (!linked.isEmpty()) description["providerUserInfo"] = linked;
    return description;
}

}

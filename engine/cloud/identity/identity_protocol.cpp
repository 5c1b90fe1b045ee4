#include "engine/cloud/identity/identity_protocol.h"
#include <QJsonArray>
#include <QJsonDocument>
#include <QUrl>
#include "engine/cloud/cloud.h"
#include "engine/format.h"
#include "engine/web/web.h"

namespace identity_protocol {
namespace {

constexpr double timeoutSeconds = 20; // touches are blocked until the answer comes

constexpr std::pair<const char*, AuthError> codes[] = {
    {"ADMIN_ONLY_OPERATION", AuthError::AdminRestrictedOperation},
    {"API key not valid", AuthError::InvalidApiKey},
    {"CREDENTIAL_TOO_OLD_LOGIN_AGAIN", AuthError::RequiresRecentLogin},
    {"EMAIL_EXISTS", AuthError::EmailAlreadyInUse},
    {"EMAIL_NOT_FOUND", AuthError::UserNotFound},
    {"FEDERATED_USER_ID_ALREADY_LINKED", AuthError::CredentialAlreadyInUse},
    {"INVALID_EMAIL", AuthError::InvalidEmail},
    {"INVALID_ID_TOKEN", AuthError::InvalidUserToken},
    {"INVALID_IDP_RESPONSE", AuthError::InvalidCredential},
    {"INVALID_LOGIN_CREDENTIALS", AuthError::WrongPassword}, // or an unknown address: the service does not tell
    {"INVALID_PASSWORD", AuthError::WrongPassword},
    {"INVALID_REFRESH_TOKEN", AuthError::InvalidUserToken},
    {"MISSING_EMAIL", AuthError::MissingEmail},
    {"MISSING_PASSWORD", AuthError::MissingPassword},
    {"OPERATION_NOT_ALLOWED", AuthError::OperationNotAllowed},
    {"PROVIDER_ALREADY_LINKED", AuthError::ProviderAlreadyLinked},
    {"TOKEN_EXPIRED", AuthError::UserTokenExpired},
    {"TOO_MANY_ATTEMPTS_TRY_LATER", AuthError::TooManyRequests},
    {"USER_DISABLED", AuthError::UserDisabled},
    {"USER_NOT_FOUND", AuthError::UserNotFound},
    {"WEAK_PASSWORD", AuthError::WeakPassword},
};

AuthError ReasonOf(const QString& message) {
    for (auto [code, reason] : codes)
        if (message.startsWith(QLatin1String(code))) return reason;
    return AuthError::Failure;
}

// Some refusals come with status 200.
AuthError ReasonOf(const WebResponse& response, const QJsonDocument& reply) {
    if (response.result == WebResult::ConnectionError) return AuthError::NetworkRequestFailed;
    if (!response.IsSuccess()) return ReasonOf(reply["error"]["message"].toString());
    if (!reply.isObject()) return AuthError::Failure;
    if (reply["needConfirmation"].toBool()) return AuthError::AccountExistsWithDifferentCredentials;
    if (reply["errorMessage"].isString()) return ReasonOf(reply["errorMessage"].toString());
    return AuthError::None;
}

QByteArray Form(std::initializer_list<std::pair<QByteArray, QString>> fields) {
    QByteArrayList pairs;
    for (const auto& [name, value] : fields)
        if (!value.isEmpty()) pairs << name + '=' + QUrl::toPercentEncoding(value);
    return pairs.join('&');
}

QString AccountsUrl(const QString& operation) { return Cloud::Settings().identityUrl + "/v1/accounts:" + operation; }

void Post(const QString& url, const QByteArray& type, const QByteArray& body, Object& owner, const OnReply& onReply,
          const IIdentity::OnFail& onFail) {
    auto answered = [=](const WebResponse& response) {
        QJsonDocument reply = QJsonDocument::fromJson(response.body);
        AuthError reason = ReasonOf(response, reply);
        if (reason == AuthError::None) return onReply(reply.object());
        QString content = response.IsSuccess() ? QString() : response.Text(); // only a refusal is sure to hold no token
        QString text = Format("Request fail. Url: {0}; Result: {1}; Content: {2}; Exception: {3}", url, response.result, content, reason);
        onFail(reason, std::make_exception_ptr(IdentityException(text, reason)));
    };
    Web::Send({.url = url + '?' + Form({{"key", Cloud::Settings().key}}),
               .method = "POST",
               .headers = {{"Content-Type", type}},
               .body = body,
               .timeout = timeoutSeconds},
              {&owner, answered});
}

constexpr char formType[] = "application/x-www-form-urlencoded";
}

void Call(const QString& operation, const QJsonObject& request, Object& owner, const OnReply& onReply, const IIdentity::OnFail& onFail) {
    Post(AccountsUrl(operation), "application/json", QJsonDocument(request).toJson(QJsonDocument::Compact), owner, onReply, onFail);
}

void LookUp(const QString& idToken, Object& owner, const Callback<IdentityUser>& onUser, const IIdentity::OnFail& onFail) {
    auto found = [=](const QJsonObject& reply) {
        if (const QJsonValue first = reply["users"][0]; first.isObject()) return onUser(ReadUser(first.toObject()));
        onFail(AuthError::Failure, std::make_exception_ptr(IdentityException("The account lookup named no user")));
    };
    Call("lookup", {{"idToken", idToken}}, owner, {&owner, found}, onFail);
}

void Refresh(const QString& refreshToken, Object& owner, const OnReply& onReply, const IIdentity::OnFail& onFail) {
    auto renewed = [=](const QJsonObject& reply) {
        if (reply["id_token"].toString().isEmpty())
            return onFail(AuthError::Failure, std::make_exception_ptr(IdentityException("The refresh brought no token")));
        onReply({{"idToken", reply["id_token"]}, {"refreshToken", reply["refresh_token"]}, {"expiresIn", reply["expires_in"]}});
    };
    QByteArray form = Form({{"grant_type", "refresh_token"}, {"refresh_token", refreshToken}});
    Post(Cloud::Settings().tokenUrl + "/v1/token", formType, form, owner, {&owner, renewed}, onFail);
}

QJsonObject RequestOf(const Credential& credential) {
    if (credential.IsPassword()) return {{"email", credential.email}, {"password", credential.password}, {"returnSecureToken", true}};
    QByteArray proof =
        Form({{"id_token", credential.idToken}, {"access_token", credential.accessToken}, {"providerId", credential.providerId}});
    return {{"postBody", QString(proof)}, {"requestUri", "http://localhost"}, {"returnIdpCredential", true}, {"returnSecureToken", true}};
}

IdentityUser ReadUser(const QJsonObject& json) {
    IdentityUser user{.UserId = json["localId"].toString(),
                      .DisplayName = json["displayName"].toString(),
                      .Email = json["email"].toString(),
                      .PhotoUrl = json["photoUrl"].toString(),
                      .EmailVerified = json["emailVerified"].toBool(),
                      .CreatedAt = json["createdAt"].toString().toLongLong()};
    for (const QJsonValue provider : json["providerUserInfo"].toArray()) user.ProviderIds << provider["providerId"].toString();
    return user;
}

QJsonObject WriteUser(const IdentityUser& user) {
    QJsonArray providers;
    for (const QString& id : user.ProviderIds) providers << QJsonObject{{"providerId", id}};
    return {{"localId", user.UserId},       {"displayName", user.DisplayName},     {"email", user.Email},
            {"photoUrl", user.PhotoUrl},    {"emailVerified", user.EmailVerified}, {"createdAt", QString::number(user.CreatedAt)},
            {"providerUserInfo", providers}};
}
}

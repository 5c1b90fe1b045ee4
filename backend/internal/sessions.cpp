/*
 * Issues and checks ID tokens and refresh tokens. Begin stores a digest of a new refresh token and
 * signs an ID token; Refresh uses the first to get a new ID token. Read and Caller check an ID
 * token by its signature and the switchboard's clock, without the sessions table. Times are
 * milliseconds outside the tokens and seconds within them.
 */
#include "backend/internal/sessions.h"
#include "backend/internal/database.h"
#include "backend/internal/secrets.h"
#include "backend/internal/switchboard.h"

namespace backend {

constexpr int IdTokenSeconds = 3600;

QJsonObject Sessions::Begin(const Account& account, qint64 signedInAt) {
    const QString refreshToken = RandomText(32);
    // The table gets only the digest, so the refresh token cannot be read back from it.
    database.Run("INSERT INTO sessions VALUES (?, ?, ?, ?)", {Digest(refreshToken.toUtf8()), account.id, account.generation, signedInAt});
    return {{"idToken", Sign(account, signedInAt)}, {"refreshToken", refreshToken}, {"expiresIn", QString::number(IdTokenSeconds)}};
}

QJsonObject Sessions::Refresh(const QJsonObject& request) {
    if (request["grant_type"] != "refresh_token") throw Refusal{400, "INVALID_GRANT_TYPE"};
    const QString refreshToken = request["refresh_token"].toString();
    const auto rows =
        database.Run("SELECT account, generation, signed_in_at FROM sessions WHERE token_hash = ?", {Digest(refreshToken.toUtf8())});
    if (rows.isEmpty()) throw Refusal{400, "INVALID_REFRESH_TOKEN"};
    const Database::Row& session = rows.first();
    const std::optional<Account> account = accounts.Find(session[0].toString());
    if (!account) throw Refusal{400, "USER_NOT_FOUND"};
    // The row keeps the generation that the account had at sign-in; once the account's differs,
    // its older sessions can no longer be refreshed.
    if (account->generation != session[1].toInt()) throw Refusal{400, "TOKEN_EXPIRED"};
    // The refresh token stays the same, and so does the time of sign-in: a refresh does not count
    // as signing in anew.
    return {
        {"id_token", Sign(*account, session[2].toLongLong())},
        {"refresh_token", refreshToken},
        {"expires_in", QString::number(IdTokenSeconds)},
        {"user_id", account->id},
    };
}

std::optional<IdToken> Sessions::Read(const QString& token) const {
    const std::optional<const QJsonObject> claims = SignedClaims(token, keys.signsIdTokens);
    if (!claims) return std::nullopt;
    // An expired token is still returned, with its flag set. With exp 5000 it is expired from
    // 5000000 ms on. A sign-in at 1999 ms reads back as 1000, as the claim holds whole seconds.
    return IdToken{
        .accountId = claims->value("sub").toString(),
        .generation = claims->value("generation").toInt(),
        .signedInAt = claims->value("auth_time").toInteger() * 1000,
        .expired = claims->value("exp").toInteger() * 1000 <= switchboard.Now(),
    };
}

QString Sessions::Caller(const Request& request) {
    const std::optional<IdToken> token = Read(request.BearerToken());
    if (!token) throw Refusal{401, "The token is missing or not one of this server's"};
    if (token->expired) throw Refusal{401, "The token has expired"};
    // The signature holds for the token's whole 3600 seconds, so a deletion shows only in this
    // lookup.
    if (request.method != "DELETE" && !accounts.Find(token->accountId)) throw Refusal{401, "The account was deleted"};
    return token->accountId;
}

QString Sessions::Sign(const Account& account, qint64 signedInAt) const {
    const qint64 now = switchboard.Now() / 1000;
    QJsonObject claims{
        {"aud", Keys::Project},
        {"sub", account.id},
        {"user_id", account.id},
        {"iat", now},
        {"exp", now + IdTokenSeconds},
        {"auth_time", signedInAt / 1000},
        {"generation", account.generation},
        {"jti", RandomText(8)}, // so that a refreshed token is never the old one
    };
    if (!account.email.isEmpty()) {
        claims["email"] = account.email;
        claims["email_verified"] = account.emailVerified;
    }
    return SignToken(claims, keys.signsIdTokens);
}

}

#pragma once
#include <QJsonObject>
#include "engine/cloud/identity/identity.h"

// The identity service's wire: requests, replies and the meaning of its codes.
namespace identity_protocol {
using OnReply = Callback<QJsonObject>;

// One of the "accounts:" operations.
void Call(const QString& operation, const QJsonObject& request, Object& owner, const OnReply& onReply, const IIdentity::OnFail& onFail);
void LookUp(const QString& idToken, Object& owner, const Callback<IdentityUser>& onUser, const IIdentity::OnFail& onFail);
// The reply has the members' names of a sign-in: idToken, refreshToken, expiresIn.
void Refresh(const QString& refreshToken, Object& owner, const OnReply& onReply, const IIdentity::OnFail& onFail);

// What a sign-in or a link sends for a credential.
QJsonObject RequestOf(const Credential& credential);
// A user in the form of a lookup's reply.
IdentityUser ReadUser(const QJsonObject& json);
QJsonObject WriteUser(const IdentityUser& user);
}

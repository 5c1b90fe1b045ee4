#pragma once
#include <QStringList>

// An account as the identity service knows it. What it does not have is empty.
struct IdentityUser {
    bool IsAnonymous() const { return ProviderIds.isEmpty(); }

    QString UserId, DisplayName, Email, PhotoUrl;
    bool EmailVerified = false;
    qint64 CreatedAt = 0; // Unix milliseconds
    QStringList ProviderIds;
    bool IsNew = false; // the sign-in of this run made the account
};

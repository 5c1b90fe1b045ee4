#pragma once
#include <QString>
#include <array>
#include "records/auth_method_type.h"

namespace accounts {
using records::AuthMethodType;

// A way to sign in. There is one object for each, so methods are compared by address.
class AuthMethodBase {
public:
    AuthMethodBase(const AuthMethodBase&) = delete;
    QString ToString() const { return QString::fromLatin1(name); }

    const int id; // stored on the device
    const AuthMethodType type;
    const char* const name;
    const char* const analyticsName;
    const char* const providerId; // at the identity service; null for guests

protected:
    friend class AuthMethod;
    constexpr AuthMethodBase(int id, AuthMethodType type, const char* name, const char* analyticsName, const char* providerId) :
        id(id), type(type), name(name), analyticsName(analyticsName), providerId(providerId) {}
};

// One that takes an e-mail address and a password.
class AuthMethodWithPassword final : public AuthMethodBase {
    using AuthMethodBase::AuthMethodBase;
};

// One that takes nothing, and the table of them all.
class AuthMethod final : public AuthMethodBase {
public:
    static const AuthMethod AppleId, GoogleSignIn, Guest, Facebook;
    static const AuthMethodWithPassword EmailPassword;
    static const std::array<const AuthMethodBase*, 5> All; // by id

private:
    using AuthMethodBase::AuthMethodBase;
};
}

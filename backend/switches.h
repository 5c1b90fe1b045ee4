#pragma once
#include <QJsonObject>
#include <QStringList>
#include <chrono>

namespace backend {

// How the local server misbehaves on purpose; made empty, it behaves. Name what you want:
//     Switch({.offline = {"/"}});
//     Switch({.lostReplies = {"/curriculum/lesson/answer"}, .maintenance = true});
struct Switches {
    enum class ConfigurationForm { Plain, Packed, Broken, Missing };

    // Each list holds beginnings of paths ("/documents", "/user/login"); "/" is everything but the server's own page.
    QStringList offline;     // the connection is closed and nothing is done
    QStringList slow;        // the request waits for `delay`, or until it is no longer switched slow
    QStringList failing;     // status 500 and nothing is done
    QStringList lostReplies; // the request is carried out, then the connection is closed without a reply
    QStringList held;        // a film stops half-way, until it is no longer switched held
    std::chrono::milliseconds delay{3000};

    ConfigurationForm configurationForm = ConfigurationForm::Plain; // of the value "config"
    bool maintenance = false;
    QString minimumVersion;
    QJsonObject configurationPatch; // a merge patch (RFC 7386): objects are merged, null removes, all else replaces

    QString identityError;          // a code, such as "USER_DISABLED", that the identity service answers…
    QString identityErrorOperation; // …to this operation ("signInWithPassword"; "token" is the refresh), or to all
    bool protectAddresses = false;  // the identity service does not tell whether an address has an account

    std::chrono::seconds clockShift{0}; // added to the server's time: after an hour, the tokens given so far have expired
};

}

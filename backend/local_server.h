#pragma once
#include <QJsonValue>
#include <QMap>
#include <memory>
#include <stdexcept>
#include "backend/switches.h"

namespace backend {

// The server cannot start. For faulty content the text has a line for each fault: file, place and what is wrong.
class StartException final : public std::runtime_error {
public:
    explicit StartException(const QString& text) : runtime_error(text.toStdString()) {}
};

struct ServerOptions {
    QString dataFolder;             // made when it is missing
    QString contentFolder;          // empty: the project's own
    QString videosFolder;           // empty: the videos that the build has made
    int port = 0;                   // 0: the one that this data folder had last if it is free, otherwise any free one
    bool cheapPasswordHash = false; // for tests only
    bool readsLessonsLate = false;  // for the first request that needs them, which fails if they have faults
    QJsonObject configurationPatch; // like that of the switches, but under it and for good
};

// What a client needs to find the server's services.
struct ClientSettings {
    QString serverUrl; // the app's own endpoints; a browser finds the outbox and the switches here
    QString identityUrl;
    QString tokenUrl;
    QString documentsUrl;
    QString configurationUrl;
    QString providersUrl;
    QString videoUrl;
    QString project;
    QString key;

    // The same by the names of their environment variables: QUORVIA_SERVER_URL, QUORVIA_IDENTITY_URL, … QUORVIA_KEY.
    QMap<QString, QString> Environment() const;
};

struct Mail {
    enum class Kind { Verification, PasswordReset };
    Kind kind;
    QString address;
    QString link;
    qint64 sentAt; // milliseconds since 1970
    bool open;     // neither used nor expired
};

struct SupportRequest {
    QString accountId;
    int type;
    QString text;
    qint64 sentAt;
};

struct StoredAttempt {
    int startedTimes = 0;
    int completedTimes = 0;
    int stepIndex = 0;
    double score = 0;
    QMap<int, QJsonValue> answers; // of the latest run, by step id
};

struct StoredAccount {
    QString id;
    QString email;
    bool emailVerified = false;
    QString displayName;
    qint64 userId = 0; // 0 until the app has called its own server
    QString customerId;
    QMap<QString, QString> document;   // its text fields
    QMap<int, StoredAttempt> attempts; // by lesson id
};

// Everything that the app expects of the cloud (see protocol.md), on 127.0.0.1 and on threads of its own. It answers from its
// construction until its destruction, which waits for no client. Every method may be called from any thread.
class LocalServer {
public:
    explicit LocalServer(const ServerOptions& options); // throws StartException
    ~LocalServer();

    int Port() const;
    QString BaseUrl() const; // "http://127.0.0.1:PORT"
    ClientSettings Settings() const;

    // Replaces all switches at once: Set({}) ends every trouble. They are not stored.
    void Set(const Switches& switches);
    Switches CurrentSwitches() const;

    // What the server holds, oldest first.
    QList<Mail> Mails() const;
    QList<SupportRequest> SupportRequests() const;
    QList<StoredAccount> Accounts() const;

    // Does what the mail's reader does in a browser. False when the link or the new password is refused.
    bool FollowLink(const Mail& mail, const QString& newPassword = {});

private:
    struct Parts;
    std::unique_ptr<Parts> parts;
};

}

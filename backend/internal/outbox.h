#pragma once
#include "backend/internal/accounts.h"
#include "backend/local_server.h"

namespace backend {

class Switchboard;

// What a real service would send away: mails with a link that works once, and requests to the support.
class Outbox {
public:
    static constexpr const char* LinksPath = "/page/links/";

    struct OpenLink {
        Mail::Kind kind;
        QString accountId;
    };

    Outbox(Database& database, const Switchboard& switchboard) : database(database), switchboard(switchboard) {}

    void Send(Mail::Kind kind, const Account& account);
    OpenLink Find(const QString& code); // refuses a link that is unknown, used or expired
    void CloseLinks(const QString& accountId, Mail::Kind kind);
    QList<Mail> Mails(const QString& baseUrl);

    QJsonObject SendSupportRequest(const QString& accountId, const QJsonObject& request);
    QList<SupportRequest> SupportRequests();

private:
    Database& database;
    const Switchboard& switchboard;
};

}

#pragma once
#include <mutex>
#include "backend/internal/attempts.h"
#include "backend/internal/database.h"
#include "backend/internal/documents.h"
#include "backend/internal/identity.h"
#include "backend/internal/media.h"
#include "backend/internal/page.h"
#include "backend/internal/secrets.h"
#include "backend/internal/switchboard.h"
#include "backend/internal/users.h"

namespace backend {

// All the services that the server plays, and which request goes to which.
class Services {
public:
    explicit Services(const ServerOptions& options);

    std::optional<Reply> Answer(const Request& request); // none where a switch wants the connection cut
    QList<StoredAccount> StoredAccounts();

    const QString contentFolder;
    const Media media;
    std::mutex contentMutex;
    Content content; // empty until it is read
    const QJsonObject configuration; // the content's, with the options' patch
    Database database;
    const Keys keys{database};
    Switchboard switchboard;
    Accounts accounts{database};
    Sessions sessions{database, keys, switchboard};
    const Providers providers{keys, switchboard};
    Outbox outbox{database, switchboard};
    Identity identity;
    Documents documents{database, switchboard};
    Users users{database};
    Attempts attempts{database, switchboard, content};
    Page page{switchboard, outbox, identity};

private:
    using Handler = std::function<Reply(const Request&)>;
    using AccountHandler = std::function<QJsonObject(const QString& accountId, const Request&)>;

    struct Route {
        QString method; // "*": any
        QString path;   // with "*" at its end: any that begins so
        Handler handler;
    };

    const Content& ReadContent();
    std::vector<Route> Routes();
    Handler WithKey(Handler handler);
    Handler SignedIn(AccountHandler handler);
    Handler Learner(QJsonObject (Attempts::*exchange)(qint64, const QJsonObject&));
    Reply Dispatch(const Request& request);

    const std::vector<Route> routes = Routes();
};

}

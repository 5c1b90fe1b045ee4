#pragma once
#include "backend/internal/http.h"

namespace backend {

class Database;
class Switchboard;

// The document database: one document for each account, which only that account may touch.
class Documents {
public:
    Documents(Database& database, const Switchboard& switchboard) : database(database), switchboard(switchboard) {}

    QJsonObject Answer(const QString& accountId, const Request& request);
    QJsonObject Fields(const QString& accountId);

private:
    QJsonObject Get(const QString& accountId);
    QJsonObject Commit(const QString& accountId, const QJsonValue& write);

    Database& database;
    const Switchboard& switchboard;
};

}

#pragma once
#include <QJsonObject>

namespace backend {

class Database;

// The users of the app's own server: one for each account, with a number that is never given again and a customer id.
class Users {
public:
    struct User {
        qint64 id = 0;
        QString customerId;
    };

    explicit Users(Database& database) : database(database) {}

    QString IssueCustomerId();
    QJsonObject LogIn(const QString& accountId, const QJsonObject& request);
    User Find(const QString& accountId); // its id is 0 when there is none
    User FindOrCreate(const QString& accountId);

private:
    Database& database;
};

}

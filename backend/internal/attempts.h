/*
 * Declares the class that answers a user's lesson requests in JSON. Start() must come first for a
 * lesson: Resume(), Answer() and NextStep() refuse one that was never started.
 */
#pragma once
#include "backend/internal/content.h"
#include "backend/local_server.h"

namespace backend {

class Database;
class Switchboard;

// The learners' way through the lessons: one attempt for each user and lesson. Call it inside a transaction.
class Attempts {
public:
    Attempts(Database& database, const Switchboard& switchboard, const Content& content) :
        database(database), switchboard(switchboard), content(content) {}

    QJsonObject Curriculum(qint64 user, const QJsonObject& request);
    QJsonObject Start(qint64 user, const QJsonObject& request);
    QJsonObject Resume(qint64 user, const QJsonObject& request);
    QJsonObject Answer(qint64 user, const QJsonObject& request);
    QJsonObject NextStep(qint64 user, const QJsonObject& request);
    void DeleteAll(qint64 user);

    // Keyed by lesson id; lessons no longer in the content are left out.
    QMap<int, StoredAttempt> Stored(qint64 user);

private:
    struct Attempt;

    int LessonId(const QJsonObject& request) const;
    QList<int> LessonsBegun(qint64 user);
    std::optional<Attempt> Find(qint64 user, int lessonId);
    Attempt Begun(qint64 user, const QJsonObject& request);
    void Save(const Attempt& attempt);
    QJsonObject HandOut(Attempt& attempt, qint64 now);

    // All three must outlive this object, and an Attempt also points into content.
    Database& database;
    const Switchboard& switchboard;
    const Content& content;
};

}

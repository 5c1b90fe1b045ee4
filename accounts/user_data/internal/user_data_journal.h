#pragma once
#include <QJsonObject>
#include <QStringList>
#include "engine/documents/documents.h"

namespace accounts {

// The fields of one user's document that the cloud has yet to confirm, on disk. The file is its owner's alone, and is there
// only while something waits. Each line is a change that counts whole or not at all:
//     {"fields":{"account":"…","streaks":null},"token":"…"}
// A text is a field's latest, null takes the field off. A fault of the disk is reported, and the change holds for this run.
class UserDataJournal {
public:
    explicit UserDataJournal(const QString& userId);
    static QStringList Users(); // who have one

    DocumentFields Pending() const;
    // Marks what is pending now, for Confirm. What is added later stays, also in the same field.
    int Position() const { return position; }
    void Add(const DocumentFields& fields);
    void Confirm(int upToPosition);
    void Clear() { Confirm(position); }

    // What lets the pending fields be written after the user has signed out.
    const QString& Token() const { return token; }
    void SetToken(const QString& to);
    void ForgetToken();

private:
    struct Entry {
        QString text;
        int position;
    };
    void Apply(const QJsonObject& change);
    void Record(const QJsonObject& change);
    void Rewrite();

    QString path;
    std::map<QString, Entry> entries;
    QString token;
    int position = 0;
    qint64 appendedBytes = 0;
};
}

#pragma once
#include <QJsonObject>
#include <QSet>
#include <QStringList>
#include "engine/cloud/documents/documents.h"

namespace accounts {

// The fields of one user's document that the cloud has yet to confirm, on disk. The file is its owner's alone, and is there
// only while something waits. Each line is a change that counts whole or not at all:
//     {"fields":{"account":"…","streaks":null},"token":"…","known":["…"]}
// A text is a field's latest, null takes the field off; "known" adds fingerprints of texts that this device has had.
// A field named "device:…" is never pending: it stays here until it is an empty object.
// A fault of the disk is reported, and the change holds for this run.
class UserDataJournal {
public:
    explicit UserDataJournal(const QString& userId);
    static QStringList Users(); // who have one

    DocumentFields Fields() const;
    DocumentFields Pending() const; // those that are meant for the cloud
    // Marks what is pending now, for Confirm. What is added later stays, also in the same field.
    int Position() const { return position; }
    void Add(const DocumentFields& fields);
    void Confirm(int upToPosition);
    void Clear();
    // Takes note of what the cloud has. A pending field gives way to a text that this device has never had: another has written
    // it, and may have built weeks on it. Returns those texts.
    DocumentFields Reconcile(const DocumentFields& stored);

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
    QByteArray Snapshot() const;

    QString path;
    std::map<QString, Entry> entries;
    QSet<QString> known;
    QString token;
    int position = 0;
    qint64 appendedBytes = 0;
    bool fileIsBehind = true; // there is none, or a write has failed
};
}

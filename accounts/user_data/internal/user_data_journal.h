#pragma once
#include <QStringList>
#include "engine/cloud/documents/documents.h"
#include "records/record.h"

namespace records {
struct Config;
}

namespace accounts {

// One user's document on this device: as the cloud last had it, and what this device has made of it since. The file is its
// owner's alone, and is there only while the two differ. Each line is all of that, and the last whole line counts.
// A field named "device:…" never leaves the device: it stays here until it is an empty object.
// A fault of the disk is reported, and the change holds for this run.
class UserDataJournal {
public:
    explicit UserDataJournal(const QString& userId);
    static QStringList Users(); // who have one

    DocumentFields Fields() const; // as this device has them
    void Keep(const DocumentFields& fields);
    // Joins both sides' changes, and returns the fields in which that brings this device something new. What nobody has written
    // yet starts as `fresh`.
    DocumentFields Merge(const StoredDocument& cloud, const DocumentFields& fresh, const records::Config* config);
    void Clear();

    bool HasPending() const { return IsUnanswered() || !Pending().empty(); }
    bool IsUnanswered() const { return state.sent.has_value(); } // the last write
    // What to write for the version that was read last. It stays the same until its fate is known, so that no change counts twice.
    const DocumentFields& NextWrite();
    const QString& Version() const { return state.version; }
    void Confirm(const QString& newVersion);
    void Withdraw() { state.sent.reset(); } // the database will never take it

    // What lets the pending fields be written after the user has signed out.
    const QString& Token() const { return state.token; }
    void SetToken(const QString& to);
    void ForgetToken();

private:
    struct State {
        QString version; // of the cloud's document
        DocumentFields cloud;
        DocumentFields ours; // those that may differ
        std::optional<DocumentFields> sent;
        QString token;
        qint64 changedAt = 0;
        std::vector<QString> ownTexts; // fingerprints, from a journal of before it kept the cloud's side
        void Members(records::Fields& f);
    };
    void ReadFormerLines(const QByteArrayList& lines);
    void GuessCloudSide(const DocumentFields& stored);
    DocumentFields Pending() const;
    void Record();
    void Write();

    QString path;
    QString mark; // the document's field that tells for which version this device's last write was meant
    State state;
    qint64 writtenBytes = 0; // in the file
};
}

#include "accounts/user_data/internal/user_data_journal.h"
#include <QCryptographicHash>
#include <QDir>
#include <QJsonArray>
#include <QJsonDocument>
#include <QUrl>
#include "engine/files/storage.h"
#include "engine/scene/stage.h"

namespace accounts {
namespace {
constexpr qint64 journalRewriteBytes = 1 << 20;

QString journalFolder() { return Storage::DataPath("Journal"); }

// The break comes first, so that a line which a crash has cut short does not spoil the next.
QByteArray journalLine(const QJsonObject& change) { return '\n' + QJsonDocument(change).toJson(QJsonDocument::Compact); }

QJsonObject journalFields(const DocumentFields& fields) {
    QJsonObject object;
    for (const auto& [name, text] : fields) object[name] = text;
    return object;
}

bool staysOnDevice(const QString& name) { return name.startsWith(u"device:"); }

QString fieldFingerprint(const QString& name, const QString& text) {
    return QCryptographicHash::hash((name + u':' + text).toUtf8(), QCryptographicHash::Sha256).first(9).toBase64();
}
}

UserDataJournal::UserDataJournal(const QString& userId) : path(journalFolder() + u'/' + QUrl::toPercentEncoding(userId) + ".jsonl") {
    const QByteArray stored = Storage::Read(path).value_or(QByteArray());
    for (const QByteArray& line : stored.split('\n')) Apply(QJsonDocument::fromJson(line).object());
    appendedBytes = stored.size();
    fileIsBehind = entries.empty();
}

QStringList UserDataJournal::Users() {
    QStringList users;
    for (const QFileInfo& file : QDir(journalFolder()).entryInfoList({"*.jsonl"}, QDir::Files))
        users << QUrl::fromPercentEncoding(file.completeBaseName().toUtf8());
    return users;
}

DocumentFields UserDataJournal::Fields() const {
    DocumentFields fields;
    for (const auto& [name, entry] : entries) fields[name] = entry.text;
    return fields;
}

DocumentFields UserDataJournal::Pending() const {
    DocumentFields fields = Fields();
    std::erase_if(fields, [](const auto& field) { return staysOnDevice(field.first); });
    return fields;
}

void UserDataJournal::Add(const DocumentFields& fields) { Record({{"fields", journalFields(fields)}}); }

void UserDataJournal::Confirm(int upToPosition) {
    QJsonObject confirmed;
    for (const auto& [name, entry] : entries)
        if (entry.position <= upToPosition && !staysOnDevice(name)) confirmed[name] = QJsonValue::Null;
    Record({{"fields", confirmed}});
}

void UserDataJournal::Clear() {
    entries.clear();
    Record({});
}

DocumentFields UserDataJournal::Reconcile(const DocumentFields& stored) {
    DocumentFields ofOthers;
    QJsonObject overtaken;
    QJsonArray news;
    for (const auto& [name, text] : stored) {
        const QString fingerprint = fieldFingerprint(name, text);
        if (known.contains(fingerprint)) continue;
        overtaken[name] = QJsonValue::Null;
        news << fingerprint;
        ofOthers[name] = text;
    }
    if (!news.isEmpty()) Record({{"fields", overtaken}, {"known", news}});
    return ofOthers;
}

void UserDataJournal::SetToken(const QString& to) {
    if (to != token) Record({{"token", to}});
}

void UserDataJournal::ForgetToken() {
    token.clear();
    if (!entries.empty()) Stage::Guard("journal", [this] { Rewrite(); });
}

void UserDataJournal::Apply(const QJsonObject& change) {
    ++position;
    token = change["token"].toString(token);
    for (const QJsonValue fingerprint : change["known"].toArray()) known << fingerprint.toString();
    const QJsonObject fields = change["fields"].toObject();
    for (const QString& name : fields.keys()) {
        if (fields[name].isString() && !(staysOnDevice(name) && fields[name].toString() == u"{}")) {
            entries[name] = {fields[name].toString(), position};
            known << fieldFingerprint(name, entries[name].text);
        } else {
            entries.erase(name);
        }
    }
}

void UserDataJournal::Record(const QJsonObject& change) {
    Apply(change);
    if (entries.empty()) {
        token.clear();
        appendedBytes = 0;
        fileIsBehind = true;
        QFile::remove(path);
        return;
    }
    Stage::Guard("journal", [&] {
        const QByteArray line = std::exchange(fileIsBehind, true) ? Snapshot() : journalLine(change);
        appendedBytes += line.size();
        appendedBytes > journalRewriteBytes ? Rewrite() : Storage::Append(path, line, Storage::Access::OwnerOnly);
        fileIsBehind = false;
    });
}

void UserDataJournal::Rewrite() {
    Storage::Write(path, Snapshot(), Storage::Access::OwnerOnly);
    appendedBytes = 0;
}

QByteArray UserDataJournal::Snapshot() const {
    return journalLine({{"fields", journalFields(Fields())}, {"token", token}, {"known", QJsonArray::fromStringList(known.values())}});
}
}

#include "accounts/user_data/internal/user_data_journal.h"
#include <QCryptographicHash>
#include <QDateTime>
#include <QDir>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QUrl>
#include <algorithm>
#include "accounts/user_data/internal/user_data_merge.h"
#include "engine/device/clock.h"
#include "engine/device/device.h"
#include "engine/files/storage.h"
#include "engine/scene/stage.h"

namespace accounts {
namespace {
constexpr qint64 journalRewriteBytes = 1 << 20;

QString journalFolder() { return Storage::DataPath("Journal"); }

bool staysOnDevice(const QString& name) { return name.startsWith(u"device:"); }

void putOver(DocumentFields& fields, const DocumentFields& others) {
    for (const auto& [name, text] : others) fields[name] = text;
}

bool holds(const DocumentFields& fields, const DocumentFields::value_type& field) {
    const auto found = fields.find(field.first);
    return found != fields.end() && found->second == field.second;
}

QString fieldFingerprint(const QString& name, const QString& text) {
    return QCryptographicHash::hash((name + u':' + text).toUtf8(), QCryptographicHash::Sha256).first(9).toBase64();
}
}

void UserDataJournal::State::Members(records::Fields& f) {
    f("version", version);
    f("cloud", cloud);
    f("ours", ours);
    f("sent", sent);
    f("token", token);
    f("changed_at", changedAt);
    f("own_texts", ownTexts, records::Field::OmitEmpty);
}

UserDataJournal::UserDataJournal(const QString& userId) :
    path(journalFolder() + u'/' + QUrl::toPercentEncoding(userId) + ".jsonl"), mark("write_" + Device::Now().Id()) {
    const QByteArray text = Storage::Read(path).value_or(QByteArray());
    writtenBytes = text.size();
    const QByteArrayList lines = text.split('\n');
    for (auto line = lines.rbegin(); line != lines.rend(); ++line) {
        try {
            state = records::fromJsonText<State>(*line);
            if (!state.ours.empty() || state.sent) return;
        } catch (const records::RecordException&) {} // cut short by a crash
    }
    ReadFormerLines(lines);
}

QStringList UserDataJournal::Users() {
    QStringList users;
    for (const QFileInfo& file : QDir(journalFolder()).entryInfoList({"*.jsonl"}, QDir::Files))
        users << QUrl::fromPercentEncoding(file.completeBaseName().toUtf8());
    return users;
}

// Each was a change: {"fields":{"account":"…","streaks":null},"token":"…","known":["…"]}. Null is what the cloud had confirmed, and
// "known" had the fingerprints of all texts that this device had seen there.
void UserDataJournal::ReadFormerLines(const QByteArrayList& lines) {
    for (const QByteArray& line : lines) {
        const QJsonObject change = QJsonDocument::fromJson(line).object(), fields = change["fields"].toObject();
        state.token = change["token"].toString(state.token);
        for (const QJsonValue fingerprint : change["known"].toArray()) state.ownTexts.push_back(fingerprint.toString());
        for (const QString& name : fields.keys()) {
            state.ours.erase(name);
            if (!fields[name].isString()) continue;
            state.ours[name] = fields[name].toString();
            state.ownTexts.push_back(fieldFingerprint(name, state.ours[name]));
        }
    }
}

// Ours count over a text that this device has had. Any other is a later one, of another device.
void UserDataJournal::GuessCloudSide(const DocumentFields& stored) {
    for (const auto& [name, text] : state.ours) {
        const auto theirs = stored.find(name);
        if (theirs == stored.end()) continue;
        const bool isOwn = std::ranges::count(state.ownTexts, fieldFingerprint(name, theirs->second)) > 0;
        state.cloud[name] = isOwn ? theirs->second : text;
    }
    state.ownTexts.clear();
}

DocumentFields UserDataJournal::Fields() const {
    DocumentFields fields = state.cloud;
    putOver(fields, state.ours);
    return fields;
}

DocumentFields UserDataJournal::Pending() const {
    DocumentFields fields = state.ours;
    std::erase_if(fields, [this](const auto& field) { return staysOnDevice(field.first) || holds(state.cloud, field); });
    return fields;
}

void UserDataJournal::Keep(const DocumentFields& fields) {
    const DocumentFields known = Fields();
    if (std::ranges::all_of(fields, [&](const auto& field) { return holds(known, field); })) return;
    putOver(state.ours, fields);
    state.changedAt = Clock::Now().toSecsSinceEpoch();
    Record();
}

DocumentFields UserDataJournal::Merge(const StoredDocument& cloud, const DocumentFields& fresh, const records::Config* config) {
    if (!state.ownTexts.empty()) GuessCloudSide(cloud.fields);
    if (state.version != cloud.version) { // our last write has arrived, or never will
        if (holds(cloud.fields, {mark, state.version})) putOver(state.cloud, state.sent.value_or(Pending()));
        state.sent.reset();
    }
    DocumentFields theirs = cloud.fields;
    theirs.insert(state.cloud.begin(), state.cloud.end()); // what the cloud lacks nobody has changed
    theirs.insert(fresh.begin(), fresh.end());

    const DocumentFields before = Fields();
    const bool oursAreNewer = state.changedAt > QDateTime::fromString(cloud.version, Qt::ISODateWithMs).toSecsSinceEpoch();
    DocumentFields merged = mergeUserData({state.cloud, before, theirs, oursAreNewer}, config);
    state.cloud = theirs;
    for (auto& [name, text] : state.ours) text = merged[name];
    state.version = cloud.version;
    Record();
    std::erase_if(merged, [&](const auto& field) { return holds(before, field); });
    return merged;
}

void UserDataJournal::Clear() {
    state = {.token = state.token};
    Record();
}

const DocumentFields& UserDataJournal::NextWrite() {
    if (!state.sent) {
        state.sent = Pending();
        state.sent->insert_or_assign(mark, state.version);
        Record();
    }
    return *state.sent;
}

void UserDataJournal::Confirm(const QString& newVersion) {
    if (!state.sent) return; // the document has been deleted meanwhile
    putOver(state.cloud, *state.sent);
    state.sent.reset();
    state.version = newVersion;
    Record();
}

void UserDataJournal::SetToken(const QString& to) {
    if (std::exchange(state.token, to) != to) Record();
}

// Earlier lines have it, too.
void UserDataJournal::ForgetToken() {
    state.token.clear();
    writtenBytes = journalRewriteBytes;
    Record();
}

// What both have alike needs no note, unless a write may yet change it there.
void UserDataJournal::Record() {
    const auto isOnItsWay = [this](const QString& name) { return state.sent && state.sent->contains(name); };
    std::erase_if(state.ours, [&](const auto& field) {
        return staysOnDevice(field.first) ? field.second == u"{}" : holds(state.cloud, field) && !isOnItsWay(field.first);
    });
    if (!state.ours.empty() || state.sent) return void(Stage::Guard("journal", [this] { Write(); }));
    writtenBytes = 0;
    QFile::remove(path);
}

void UserDataJournal::Write() {
    State line = state;
    std::erase_if(line.cloud, [this](const auto& field) { return !state.ours.contains(field.first); });
    // The break comes first, so that a line which a crash has cut short does not spoil the next.
    const QByteArray text = '\n' + records::toJsonText(line).toUtf8();
    const bool isFull = writtenBytes + text.size() > journalRewriteBytes;
    isFull ? Storage::Write(path, text, Storage::Access::OwnerOnly) : Storage::Append(path, text, Storage::Access::OwnerOnly);
    writtenBytes = text.size() + (isFull ? 0 : writtenBytes);
}
}

/*
 * Keeps a table of values in memory and mirrors it in a journal on disk. Getters read the table
 * alone; setters and DeleteKey meet in Set, which changes the table first and then adds a line to
 * the file, or has the file replaced once it is too long. All go through Now(), which reads the
 * file at the first call and again when the data path has changed.
 */
#include "engine/files/preferences.h"
#include <QJsonDocument>
#include <QJsonObject>
#include "engine/files/storage.h"
#include "engine/scene/stage.h"

namespace {
// A line for each change: an object of keys and values, in which null removes the key.
struct PreferencesFile {
    static constexpr qint64 rewriteBytes = 1 << 16;
    QString path;
    QJsonObject values;
    qint64 size = 0;

    static PreferencesFile& Now() {
        static PreferencesFile file;
        if (auto path = Storage::DataPath("preferences.json"); path != file.path) file = Read(path);
        return file;
    }

    static PreferencesFile Read(const QString& path) {
        const auto stored = Storage::Read(path).value_or(QByteArray());
        // The size counts as full, because a line added behind an indented object would leave the
        // whole unreadable.
        if (stored.startsWith("{\n")) return {path, QJsonDocument::fromJson(stored).object(), rewriteBytes}; // as it was written once
        PreferencesFile file{path, {}, stored.size()};
        // Later lines win over earlier ones; an empty or cut line parses to an empty object and
        // changes nothing.
        for (const auto& line : stored.split('\n')) {
            const auto change = QJsonDocument::fromJson(line).object();
            for (const auto& key : change.keys()) file.values.insert(key, change[key].isNull() ? QJsonValue::Undefined : change[key]);
        }
        return file;
    }

    void Set(const QString& key, const QJsonValue& value) {
        if (values.value(key) == value) return;
        values.insert(key, value); // an undefined one removes the key
        const bool written = Stage::Guard("preferences", [&] { Add({{key, value.isUndefined() ? QJsonValue() : value}}); });
        if (!written) size = rewriteBytes; // the next change writes all
    }

    // The break comes first, so that a line which a crash has cut short does not spoil the next.
    void Add(const QJsonObject& change) {
        const auto line = '\n' + QJsonDocument(change).toJson(QJsonDocument::Compact);
        // With 65530 bytes in the file, a line of 10 would make 65540, over the 65536 allowed. The
        // rewrite includes this change, since Set has already put it into the table.
        if (size + line.size() > rewriteBytes) return Rewrite();
        Storage::Append(path, line, Storage::Access::OwnerOnly);
        size += line.size();
    }

    void Rewrite() {
        const auto line = QJsonDocument(values).toJson(QJsonDocument::Compact);
        Storage::Write(path, line, Storage::Access::OwnerOnly);
        size = line.size();
    }
};
}

bool Preferences::HasKey(const QString& key) { return PreferencesFile::Now().values.contains(key); }

// A number with a fraction is not rounded: 2.5 reads as 0.
int Preferences::GetInt(const QString& key) { return PreferencesFile::Now().values.value(key).toInt(); }

double Preferences::GetFloat(const QString& key) { return PreferencesFile::Now().values.value(key).toDouble(); }

QString Preferences::GetString(const QString& key) { return PreferencesFile::Now().values.value(key).toString(); }

void Preferences::SetInt(const QString& key, int value) { PreferencesFile::Now().Set(key, value); }

void Preferences::SetFloat(const QString& key, double value) { PreferencesFile::Now().Set(key, value); }

void Preferences::SetString(const QString& key, const QString& value) { PreferencesFile::Now().Set(key, value); }

void Preferences::DeleteKey(const QString& key) { PreferencesFile::Now().Set(key, QJsonValue::Undefined); }

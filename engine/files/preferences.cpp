#include "engine/files/preferences.h"
#include <QJsonDocument>
#include <QJsonObject>
#include "engine/files/storage.h"
#include "engine/scene/stage.h"

namespace {
struct PreferencesFile {
    QString path;
    QJsonObject values;

    static PreferencesFile& Now() {
        static PreferencesFile file;
        if (auto path = Storage::DataPath("preferences.json"); path != file.path)
            file = {path, QJsonDocument::fromJson(Storage::Read(path).value_or("")).object()};
        return file;
    }

    void Set(const QString& key, const QJsonValue& value) {
        if (values.value(key) == value) return;
        values.insert(key, value); // an undefined one removes the key
        Save();
    }

    void Save() const {
        Stage::Guard("preferences", [&] { Storage::Write(path, QJsonDocument(values).toJson(), Storage::Access::OwnerOnly); });
    }
};
}

bool Preferences::HasKey(const QString& key) { return PreferencesFile::Now().values.contains(key); }

int Preferences::GetInt(const QString& key, int otherwise) { return PreferencesFile::Now().values.value(key).toInt(otherwise); }

double Preferences::GetFloat(const QString& key, double otherwise) { return PreferencesFile::Now().values.value(key).toDouble(otherwise); }

QString Preferences::GetString(const QString& key, const QString& otherwise) {
    return PreferencesFile::Now().values.value(key).toString(otherwise);
}

void Preferences::SetInt(const QString& key, int value) { PreferencesFile::Now().Set(key, value); }

void Preferences::SetFloat(const QString& key, double value) { PreferencesFile::Now().Set(key, value); }

void Preferences::SetString(const QString& key, const QString& value) { PreferencesFile::Now().Set(key, value); }

void Preferences::DeleteKey(const QString& key) { PreferencesFile::Now().Set(key, QJsonValue::Undefined); }

void Preferences::DeleteAll() {
    auto& file = PreferencesFile::Now();
    file.values = {};
    file.Save();
}

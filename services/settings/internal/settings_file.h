#pragma once
#include "services/settings/setting.h"

namespace services {

// One set of settings and its file: a flat JSON object with the keys in the order they first got a value.
class SettingsFile {
public:
    // Reads the table's settings of this type, when there is a file. A damaged one is renamed, then this throws.
    SettingsFile(QString path, const SettingsTable& table, SettingType type);
    const SettingValue* Find(const SettingBase& setting) const; // null when it has no value
    bool Set(const SettingBase& setting, SettingValue value);   // whether that changed anything
    bool IsDirty() const { return dirty; }
    void SaveLater() const; // beside the main thread, which does not hear whether it has worked: it stays dirty
    void Save();            // whole or not at all; throws for the latter
    void Reset();           // deletes the file too

private:
    struct Entry {
        QString key;
        SettingValue value;
    };
    QByteArray Json() const;
    QString path;
    std::vector<Entry> entries;
    bool dirty = false;
};
}

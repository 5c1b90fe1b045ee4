/*
 * Turns a settings file into typed values and back. The constructor reads the JSON object, looks
 * up each setting of its type by key and converts what it finds to the kind of the setting's
 * default. Find and Set work on the entries in memory, and Json writes these out for both ways of
 * saving. Members of the file that the table does not name are not kept, so the next save drops
 * them.
 */
#include "services/settings/internal/settings_file.h"
#include <QFile>
#include <QJsonDocument>
#include <QJsonObject>
#include <algorithm>
#include <charconv>
#include <cmath>
#include "engine/files/storage.h"
#include "engine/files/write_queue.h"

namespace services {
namespace {

// Booleans count as 0 and 1, and both they and numbers may stand in quotes.
std::optional<double> settingNumber(const QJsonValue& member) {
    if (member.isBool()) return member.toBool();
    if (member.isDouble()) return member.toDouble();
    auto text = member.toString().trimmed().toLower();
    if (text == "true" || text == "false") return text == "true";
    bool isNumber = false;
    double number = text.toDouble(&isNumber);
    return isNumber && std::isfinite(number) ? std::optional(number) : std::nullopt;
}

template <class T> T clampedSetting(double number) {
    // Casting a number that is out of range is undefined, so it is clamped first: 3e9 becomes
    // 2147483647 as an int.
    return T(std::clamp<double>(number, std::numeric_limits<T>::lowest(), std::numeric_limits<T>::max()));
}

// The default's kind decides: 2.6 in the file gives true for a bool, 3 for an int and 2.6 for a
// float.
SettingValue settingValue(const SettingBase& setting, double number) {
    if (std::holds_alternative<bool>(setting.BoxedDefault())) return number != 0;
    if (std::holds_alternative<int>(setting.BoxedDefault())) return clampedSetting<int>(std::nearbyint(number));
    return clampedSetting<float>(number);
}

QByteArray settingJson(const SettingValue& value) {
    if (auto* on = std::get_if<bool>(&value)) return *on ? "true" : "false";
    if (auto* whole = std::get_if<int>(&value)) return QByteArray::number(*whole);
    float real = std::get<float>(value);
    if (!std::isfinite(real)) return "null"; // JSON has no word for it, and it must not cost the other settings
    char digits[64];
    // to_chars ignores the locale and gives the shortest digits that read back as the same float.
    // 0.5 stays 0.5, and 1 becomes 1.0 below.
    QByteArray text(digits, std::to_chars(digits, std::end(digits), real, std::chars_format::fixed).ptr - digits);
    return text.contains('.') ? text : text + ".0";
}

QJsonObject readSettingsFile(const QString& path) {
    QFile file(path);
    if (!file.exists()) return {};
    if (!file.open(QFile::ReadOnly)) throw StorageException(path, file.errorString());
    QJsonParseError error;
    auto document = QJsonDocument::fromJson(file.readAll(), &error);
    if (document.isObject()) return document.object();
    auto aside = path + ".damaged";
    // QFile::rename does not overwrite, so an earlier damaged file has to go first.
    QFile::remove(aside);
    file.rename(aside);
    throw StorageException(path, error.error ? error.errorString() : "not an object");
}
}

SettingsFile::SettingsFile(QString filePath, const SettingsTable& table, SettingType type) : path(std::move(filePath)) {
    const auto members = readSettingsFile(path);
    for (auto* setting : table) {
        auto number = setting->type == type ? settingNumber(members[setting->ToString()]) : std::nullopt;
        if (number) entries.push_back({setting->ToString(), settingValue(*setting, *number)});
    }
}

const SettingValue* SettingsFile::Find(const SettingBase& setting) const {
    auto at = std::ranges::find(entries, QLatin1String(setting.key), &Entry::key);
    return at == entries.end() ? nullptr : &at->value;
}

bool SettingsFile::Set(const SettingBase& setting, SettingValue value) {
    auto at = std::ranges::find(entries, QLatin1String(setting.key), &Entry::key);
    // A first value counts as a change even when it equals the default.
    if (at == entries.end())
        entries.push_back({setting.ToString(), value});
    else if (std::exchange(at->value, value) == value)
        return false;
    dirty = true;
    return true;
}

QByteArray SettingsFile::Json() const {
    QByteArrayList members;
    // Keys are not escaped, so a key must hold no quote, backslash or control character.
    for (auto& entry : entries) members << '"' + entry.key.toUtf8() + "\":" + settingJson(entry.value);
    return '{' + members.join(',') + '}';
}

void SettingsFile::SaveLater() const { WriteQueue::Add(path, Json()); }

void SettingsFile::Save() {
    // An older text still in the queue must not land on top of this one.
    WriteQueue::Finish();
    Storage::Write(path, Json());
    // Not reached when the write throws, so the set stays dirty.
    dirty = false;
}

void SettingsFile::Reset() {
    // A write still in the queue would bring the file back after its removal.
    WriteQueue::Finish();
    if (QFile file(path); file.exists() && !file.remove()) throw StorageException(path, file.errorString());
    entries.clear();
    dirty = false;
}
}

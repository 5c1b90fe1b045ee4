#include "records/record.h"
#include <QDateTime>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QRegularExpression>
#include <algorithm>
#include <cmath>
#include <limits>

namespace records {
namespace {
[[noreturn]] void refuse(const char* wanted, const QJsonValue& got) {
    constexpr qsizetype longest = 60;
    QString shown = got.isUndefined() ? "nothing" : printJson(got);
    if (shown.size() > longest) shown = shown.left(longest) + "…";
    throw RecordException(QString("wants %1, got %2").arg(wanted, shown));
}

bool isAbsent(const QJsonValue& json) { return json.isUndefined() || json.isNull(); }

bool saysNothing(const QJsonValue& json, detail::Codec::Kind kind, Field rule) {
    if (isAbsent(json)) return true;
    if (kind == detail::Codec::Optional || rule == Field::Required || rule == Field::Always) return false;
    if (json.isBool()) return !json.toBool();
    if (json.isDouble()) return json.toDouble() == 0;
    return rule == Field::OmitEmpty && (json == QJsonArray() || json == QJsonObject());
}
}

RecordException::RecordException(const QString& fault, const QString& place) :
    std::runtime_error((place.isEmpty() ? fault : place + ": " + fault).toStdString()), fault(fault), place(place) {}

RecordException RecordException::Within(const QString& step) const {
    const bool joinsAsItIs = place.isEmpty() || place.startsWith('[');
    return RecordException(fault, joinsAsItIs ? step + place : step + '.' + place);
}

void Fields::Add(const char* key, void* member, const detail::Codec& codec, Field rule, Merge merge) {
    entries.push_back({QLatin1StringView(key), member, &codec, rule, merge});
}

void Fields::Read(const QJsonValue& json, UnknownKeys unknown) const {
    if (!json.isObject()) refuse("an object", json);
    const QJsonObject object = json.toObject();
    ReadUnknown(object, unknown);
    for (const Entry& entry : entries) {
        QJsonValue value = object.value(entry.key);
        if (isAbsent(value) && entry.rule == Field::Required) throw RecordException("is missing", entry.key);
        if (isAbsent(value) && entry.codec->kind == detail::Codec::Inner) value = QJsonObject();
        if (value.isUndefined()) continue;
        try {
            entry.codec->read(value, entry.member, unknown);
        } catch (const RecordException& error) { throw error.Within(entry.key); }
    }
}

void Fields::ReadUnknown(const QJsonObject& object, UnknownKeys unknown) const {
    if (!rest && unknown == UnknownKeys::Ignore) return;
    QJsonObject others = object;
    for (const Entry& entry : entries) others.remove(entry.key);
    if (rest) {
        *rest = others;
    } else if (!others.isEmpty()) {
        throw RecordException("is not a known key", others.begin().key());
    }
}

QJsonValue Fields::Write(const Fields* fresh) const {
    QJsonObject object = rest ? *rest : QJsonObject();
    for (std::size_t i = 0; i < entries.size(); ++i) {
        const Entry& entry = entries[i];
        const auto isSilent = [&](const QJsonValue& json) { return saysNothing(json, entry.codec->kind, entry.rule); };
        const QJsonValue value = entry.codec->write(entry.member);
        const bool comesBackByItself = isSilent(value) && (!fresh || isSilent(entry.codec->write(fresh->entries[i].member)));
        if (!comesBackByItself) object.insert(entry.key, value);
    }
    return object;
}

namespace {
// Each key of any side: an amount that both have brought to 0 is written by neither. What `joinItem` leaves undefined is gone.
template <class F> QJsonObject joinItems(const QJsonObject& base, const QJsonObject& older, const QJsonObject& newer, F&& joinItem) {
    QJsonObject joined;
    for (const QString& key : base.keys() + newer.keys() + older.keys())
        joined.insert(key, joinItem(key, MergeSides{base[key], older[key], newer[key]}));
    return joined;
}
}

// Two changes that look the same are still two: both sides may have earned as much.
QJsonValue Fields::Join(const MergeSides& sides, Merge rule) const {
    const auto& [base, older, newer] = sides;
    if (older == base) return newer;
    if (newer == base) return older;
    if (older.isObject() && newer.isObject())
        return joinItems(base.toObject(), older.toObject(), newer.toObject(),
                         [this](const QString& key, const MergeSides& member) { return JoinMember(key, member); });
    if (older.isArray() && newer.isArray()) return JoinLists(sides);
    constexpr std::numeric_limits<int> amounts;
    const qint64 a = older.toInteger(), b = newer.toInteger();
    if (rule == Merge::Sum) return std::clamp<qint64>(a + b - base.toInteger(), amounts.min(), amounts.max());
    return rule == Merge::Largest ? std::max(a, b) : newer;
}

QJsonValue Fields::JoinMember(const QString& key, const MergeSides& sides) const {
    const auto entry = std::ranges::find(entries, key, &Entry::key);
    return entry == entries.end() ? Fields().Join(sides) : entry->codec->members().Join(sides, entry->merge);
}

// In the newer side's order; what only the older has comes last.
QJsonArray Fields::JoinLists(const MergeSides& sides) const {
    const auto byKey = [this](const QJsonValue& list) {
        QJsonObject items;
        for (const QJsonValue item : list.toArray()) items.insert(KeyOf(item), item);
        return items;
    };
    QJsonObject joined = joinItems(byKey(sides.base), byKey(sides.older), byKey(sides.newer),
                                   [this](const QString&, const MergeSides& item) { return Join(item); });
    QJsonArray list;
    for (const QJsonValue& side : {sides.newer, sides.older})
        for (const QJsonValue item : side.toArray())
            if (const QJsonValue taken = joined.take(KeyOf(item)); !taken.isUndefined()) list.append(taken);
    return list;
}

// A value without keys is its own.
QString Fields::KeyOf(const QJsonValue& item) const {
    QJsonArray keys;
    for (const Entry& entry : entries)
        if (entry.merge == Merge::Key) keys.append(item[entry.key]);
    return printJson(keys.isEmpty() ? item : keys);
}

QJsonValue parseJson(QAnyStringView text) {
    // In brackets, because Qt reads no document that is a bare number, text or null.
    const QByteArray wrapped = '[' + text.toString().toUtf8() + ']';
    QJsonParseError error;
    const QJsonArray values = QJsonDocument::fromJson(wrapped, &error).array();
    if (error.error != QJsonParseError::NoError) {
        const qsizetype line = wrapped.left(error.offset).count('\n') + 1;
        throw RecordException(QString("is not JSON (%1 in line %2)").arg(error.errorString()).arg(line));
    }
    if (values.size() != 1) throw RecordException("is not JSON (wants exactly one value)");
    return values.first();
}

QString printJson(const QJsonValue& json, bool indented) {
    if (indented && (json.isObject() || json.isArray())) {
        const QJsonDocument document = json.isObject() ? QJsonDocument(json.toObject()) : QJsonDocument(json.toArray());
        return QString::fromUtf8(document.toJson(QJsonDocument::Indented).trimmed());
    }
    QJsonArray wrapper;
    wrapper.append(json);
    const QByteArray wrapped = QJsonDocument(wrapper).toJson(QJsonDocument::Compact);
    return QString::fromUtf8(wrapped.sliced(1, wrapped.size() - 2));
}

// A scalar of another JSON type is taken where it converts without loss: "5" for 5, 5 for "5", "true" for true.
void detail::readScalar(const QJsonValue& json, bool& value) {
    const QString text = json.toString().trimmed().toLower();
    if (!json.isBool() && text != u"true" && text != u"false") refuse("true or false", json);
    value = json.toBool(text == u"true");
}

void detail::readScalar(const QJsonValue& json, qint64& value) {
    bool isWhole = json.isDouble() && json.toInteger(0) == json.toInteger(1);
    value = json.isString() ? json.toString().toLongLong(&isWhole) : json.toInteger();
    if (!isWhole) refuse("a whole number", json);
}

void detail::readScalar(const QJsonValue& json, int& value) {
    qint64 wide = 0;
    readScalar(json, wide);
    if (!std::in_range<int>(wide)) refuse("a whole number of 32 bits", json);
    value = int(wide);
}

void detail::readScalar(const QJsonValue& json, double& value) {
    bool isNumber = json.isDouble();
    value = json.isString() ? json.toString().toDouble(&isNumber) : json.toDouble();
    if (!isNumber || !std::isfinite(value)) refuse("a number", json);
}

void detail::readScalar(const QJsonValue& json, float& value) {
    double wide = 0;
    readScalar(json, wide);
    if (std::abs(wide) > std::numeric_limits<float>::max()) refuse("a smaller number", json);
    value = float(wide);
}

QString detail::readText(const QJsonValue& json) {
    if (json.isArray() || json.isObject()) refuse("a text", json);
    if (isAbsent(json)) return {};
    const QString text = json.isString() ? json.toString() : printJson(json);
    return text.isEmpty() ? QString("") : text;
}

void detail::readScalar(const QJsonValue& json, QString& value) { value = readText(json); }

void detail::readScalar(const QJsonValue& json, QDateTime& value) {
    value = {};
    if (isAbsent(json)) return;
    // Without a zone it is UTC, so that a date names the same day on every device.
    static const QRegularExpression timeWithZone("T.*[Z+-]");
    QString text = json.toString();
    if (!text.contains('T')) text += "T00:00:00";
    if (!text.contains(timeWithZone)) text += 'Z';
    value = QDateTime::fromString(text, Qt::ISODateWithMs);
    if (!value.isValid()) refuse("a date or time as in ISO 8601", json);
}

void detail::readScalar(const QJsonValue& json, QJsonValue& value) { value = json; }

// By way of its shortest digits, or 0.1f would be written as 0.10000000149011612.
QJsonValue detail::writeScalar(float value) {
    for (int digits = std::numeric_limits<float>::digits10; digits < std::numeric_limits<float>::max_digits10; ++digits) {
        const double rounded = QString::number(value, 'g', digits).toDouble();
        if (float(rounded) == value) return rounded;
    }
    return double(value);
}

QJsonValue detail::writeScalar(const QString& value) { return value.isNull() ? QJsonValue() : QJsonValue(value); }

QJsonValue detail::writeScalar(const QDateTime& value) {
    if (!value.isValid()) return {};
    return (value.timeSpec() == Qt::OffsetFromUTC ? value : value.toUTC()).toString(Qt::ISODateWithMs);
}

void detail::readList(const QJsonValue& json, void* list, ItemReader readItem, UnknownKeys unknown) {
    if (!json.isArray() && !isAbsent(json)) refuse("a list", json);
    const QJsonArray items = json.toArray();
    for (qsizetype i = 0; i < items.size(); ++i) {
        try {
            readItem({{}, items[i]}, list, unknown);
        } catch (const RecordException& error) { throw error.Within(QString("[%1]").arg(i)); }
    }
}

void detail::readMap(const QJsonValue& json, void* map, ItemReader readItem, UnknownKeys unknown) {
    if (!json.isObject() && !isAbsent(json)) refuse("an object", json);
    const QJsonObject entries = json.toObject();
    for (auto entry = entries.begin(); entry != entries.end(); ++entry) {
        try {
            readItem({entry.key(), entry.value()}, map, unknown);
        } catch (const RecordException& error) { throw error.Within(entry.key()); }
    }
}

QJsonValue detail::writeList(const std::vector<Item>& items) {
    QJsonArray list;
    for (const Item& item : items) list.append(item.json);
    return list;
}

QJsonValue detail::writeMap(const std::vector<Item>& items) {
    QJsonObject map;
    for (const Item& item : items) map.insert(item.key, item.json);
    return map;
}
}

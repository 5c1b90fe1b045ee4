#pragma once
#include <QAnyStringView>
#include <QJsonValue>
#include <QString>
#include <memory>
#include <optional>
#include <stdexcept>
#include <vector>
#include "records/enum_names.h"

class QDateTime;
class QJsonArray;
class QJsonObject;

// A record is a plain type that lists its members once. Reading, writing and omission follow from that list:
//
//     struct Room {
//         int Id = 0;
//         QString Title;
//         std::vector<Item> Items;
//         void Members(records::Fields& f) {
//             f("i", Id);
//             f("t", Title);
//             f("e", Items);
//         }
//         void Complete(); // if there is one, it runs after reading, inner records first
//     };
//
// A member may be a flag, a number, an enumeration, a text, a date-time, any JSON, a record, or a list, map, optional or shared
// pointer of these. Map keys are texts, integers or enumerations (by name).
//
// Reading: an absent key leaves its member as it is, and an absent inner record is read as "{}". Null counts as absent, but
// fails where a number or a flag belongs. Absent is not empty: an absent text `isNull()`, an empty one does not.
// Writing: false, 0 and whatever is absent are left out, unless a new record would hold something else there.
// Merging: what two sides have made of one record is joined member by member, and in lists and maps item by item.
namespace records {

// A value that does not fit. The message is "modules[2].lessons[0].id: wants a whole number, got null".
class RecordException : public std::runtime_error {
public:
    explicit RecordException(const QString& fault, const QString& place = {});
    // The same fault, seen from one step further out: a key or "[index]".
    RecordException Within(const QString& step) const;

    QString fault;
    QString place;
};

// Replies may come from a newer peer; in a file written by hand an unknown key is a slip.
enum class UnknownKeys { Ignore, Refuse };

enum class Field {
    Usual,
    Required,  // must be there when read, and is always written
    Always,    // written even when false or 0
    OmitEmpty, // an empty list or map is not written
};

// What becomes of a member that both sides of a merge have changed.
enum class Merge {
    Newer,   // the newer side's stays
    Sum,     // of an amount, both changes count
    Largest, // of two numbers
    Key      // tells the records of a list apart, together with their other keys
};

// A value as two sides last had it in common, and what each has made of it. Undefined is none.
struct MergeSides {
    QJsonValue base, older, newer;
};

class Fields;
template <class T>
concept Record = requires(T& record, Fields& fields) {
    record.Members(fields);
};

namespace detail {
// How one type is read and written, with the type itself taken out: the work is compiled once, in record.cpp.
struct Codec {
    enum Kind { Value, Optional, Inner };
    void (*read)(const QJsonValue& json, void* value, UnknownKeys unknown);
    QJsonValue (*write)(const void* value);
    Kind kind;
    const Fields& (*members)(); // of a new record of this type, or of the type that it lists; otherwise without any
};
template <class T> const Codec& codecOf();
template <class E> const Codec& codecByName();
}

// What a record's `Members` lists its members to.
class Fields {
public:
    template <class T> void operator()(const char* key, T& member, Field rule = Field::Usual) {
        Add(key, &member, detail::codecOf<T>(), rule);
    }

    template <class T> void operator()(const char* key, T& member, Merge merge) {
        Add(key, &member, detail::codecOf<T>(), Field::Usual, merge);
    }

    // An enumeration that travels as its name, in any letter case. It must be there.
    template <class E> void ByName(const char* key, E& member) { Add(key, &member, detail::codecByName<E>(), Field::Required); }

    // Members that the record does not know are kept here and written back unchanged.
    void KeepUnknown(QJsonObject& member) { rest = &member; }

    void Read(const QJsonValue& json, UnknownKeys unknown) const;
    // `fresh` are the fields of a new record of the same type; without them its members are taken to start at false and 0.
    QJsonValue Write(const Fields* fresh = nullptr) const;
    // Of a record with these members, or a list of such. The rule is for a plain value.
    QJsonValue Join(const MergeSides& sides, Merge rule = Merge::Newer) const;

private:
    struct Entry {
        QLatin1StringView key;
        void* member;
        const detail::Codec* codec;
        Field rule;
        Merge merge;
    };
    void Add(const char* key, void* member, const detail::Codec& codec, Field rule, Merge merge = Merge::Newer);
    void ReadUnknown(const QJsonObject& object, UnknownKeys unknown) const;
    QJsonValue JoinMember(const QString& key, const MergeSides& sides) const;
    QJsonArray JoinLists(const MergeSides& sides) const;
    QString KeyOf(const QJsonValue& item) const;

    std::vector<Entry> entries;
    QJsonObject* rest = nullptr;
};

namespace detail {
template <class T>
concept Scalar = std::is_same_v<T, bool> || std::is_same_v<T, int> || std::is_same_v<T, qint64> || std::is_same_v<T, float> ||
    std::is_same_v<T, double> || std::is_same_v<T, QString> || std::is_same_v<T, QDateTime> || std::is_same_v<T, QJsonValue>;
template <class T>
concept Optional = std::is_same_v<T, std::optional<typename T::value_type>>;
template <class T>
concept Pointer = std::is_same_v<T, std::shared_ptr<typename T::element_type>>;
template <class T>
concept Map = requires {
    typename T::mapped_type;
};

void readScalar(const QJsonValue& json, bool& value);
void readScalar(const QJsonValue& json, int& value);
void readScalar(const QJsonValue& json, qint64& value);
void readScalar(const QJsonValue& json, float& value);
void readScalar(const QJsonValue& json, double& value);
void readScalar(const QJsonValue& json, QString& value);
void readScalar(const QJsonValue& json, QDateTime& value);
void readScalar(const QJsonValue& json, QJsonValue& value);
QString readText(const QJsonValue& json);
QJsonValue writeScalar(float value);
QJsonValue writeScalar(const QString& value);
QJsonValue writeScalar(const QDateTime& value);
template <class T> QJsonValue writeScalar(const T& value) { return value; }

// The items of a list (without keys) or the entries of a map.
struct Item {
    QString key;
    QJsonValue json;
};
using ItemReader = void (*)(const Item& item, void* container, UnknownKeys unknown);
void readList(const QJsonValue& json, void* list, ItemReader readItem, UnknownKeys unknown);
void readMap(const QJsonValue& json, void* map, ItemReader readItem, UnknownKeys unknown);
QJsonValue writeList(const std::vector<Item>& items);
QJsonValue writeMap(const std::vector<Item>& items);

template <class K> K readKey(const QString& text) {
    if constexpr (std::is_enum_v<K>) {
        bool isNumber = false;
        const int number = text.toInt(&isNumber);
        return isNumber ? K(number) : valueNamed<K>(text);
    } else {
        K key{};
        readScalar(text, key);
        return key;
    }
}

template <class K> QString writeKey(const K& key) {
    if constexpr (std::is_enum_v<K>) {
        return nameOf(key);
    } else if constexpr (std::is_integral_v<K>) {
        return QString::number(key);
    } else {
        return key;
    }
}

template <class T> void read(const QJsonValue& json, T& value, UnknownKeys unknown);

template <class T> void readItem(const Item& item, void* container, UnknownKeys unknown) {
    T& items = *static_cast<T*>(container);
    if constexpr (Map<T>) {
        read(item.json, items[readKey<typename T::key_type>(item.key)], unknown);
    } else {
        read(item.json, items.emplace_back(), unknown);
    }
}

template <class T> void read(const QJsonValue& json, T& value, UnknownKeys unknown) {
    if constexpr (Scalar<T>) {
        readScalar(json, value);
    } else if constexpr (std::is_enum_v<T>) {
        int number = 0;
        readScalar(json, number);
        value = T(number);
    } else if constexpr (Record<T>) {
        Fields fields;
        value.Members(fields);
        fields.Read(json, unknown);
        if constexpr (requires { value.Complete(); }) value.Complete();
    } else if constexpr (Optional<T>) {
        value.reset();
        if (!json.isNull() && !json.isUndefined()) read(json, value.emplace(), unknown);
    } else if constexpr (Pointer<T>) {
        value.reset();
        if (json.isNull() || json.isUndefined()) return;
        auto made = std::make_shared<std::remove_const_t<typename T::element_type>>();
        read(json, *made, unknown);
        value = std::move(made);
    } else {
        value.clear();
        (Map<T> ? readMap : readList)(json, &value, readItem<T>, unknown);
    }
}

template <class T> QJsonValue write(const T& value) {
    if constexpr (Scalar<T>) {
        return writeScalar(value);
    } else if constexpr (std::is_enum_v<T>) {
        return int(value);
    } else if constexpr (Record<T>) {
        T fresh{};
        Fields fields;
        Fields freshFields;
        const_cast<T&>(value).Members(fields); // only takes addresses
        fresh.Members(freshFields);
        return fields.Write(&freshFields);
    } else if constexpr (Optional<T> || Pointer<T>) {
        return value ? write(*value) : QJsonValue();
    } else {
        std::vector<Item> items;
        for (auto at = value.begin(); at != value.end(); ++at) {
            if constexpr (!Map<T>) {
                items.push_back({{}, write(*at)});
            } else if constexpr (requires { at.key(); }) {
                items.push_back({writeKey(at.key()), write(at.value())});
            } else {
                items.push_back({writeKey(at->first), write(at->second)});
            }
        }
        return Map<T> ? writeMap(items) : writeList(items);
    }
}

template <class T> const Fields& membersOf() {
    if constexpr (Record<T>) {
        static const Fields members = [] {
            static T fresh{};
            Fields fields;
            fresh.Members(fields);
            return fields;
        }();
        return members;
    } else if constexpr (!Scalar<T> && !Map<T> && requires { typename T::value_type; }) {
        return membersOf<typename T::value_type>();
    } else {
        static const Fields none;
        return none;
    }
}

template <class T> const Codec& codecOf() {
    static constexpr Codec codec{
        [](const QJsonValue& json, void* value, UnknownKeys unknown) { read(json, *static_cast<T*>(value), unknown); },
        [](const void* value) { return write(*static_cast<const T*>(value)); },
        Record<T>                   ? Codec::Inner
        : Optional<T> || Pointer<T> ? Codec::Optional
                                    : Codec::Value,
        membersOf<T>};
    return codec;
}

template <class E> const Codec& codecByName() {
    static constexpr Codec codec{
        [](const QJsonValue& json, void* value, UnknownKeys) { *static_cast<E*>(value) = valueNamed<E>(readText(json)); },
        [](const void* value) { return QJsonValue(nameOf(*static_cast<const E*>(value))); }, Codec::Value, membersOf<E>};
    return codec;
}
}

// Any JSON value from its text, and back. A fault names the line.
QJsonValue parseJson(QAnyStringView text);
QString printJson(const QJsonValue& json, bool indented = false);

// These take whatever a member may be. Reading throws RecordException and leaves nothing half read.
template <class T> T fromJson(const QJsonValue& json, UnknownKeys unknown = UnknownKeys::Ignore) {
    T value{};
    detail::read(json, value, unknown);
    return value;
}

template <class T> T fromJsonText(QAnyStringView text, UnknownKeys unknown = UnknownKeys::Ignore) {
    return fromJson<T>(parseJson(text), unknown);
}

template <class T> QJsonValue toJson(const T& value) { return detail::write(value); }

template <class T> QString toJsonText(const T& value) { return printJson(toJson(value)); }

// What two sides have made of `base`, in one.
template <class T> T merge(const T& base, const T& older, const T& newer) {
    return fromJson<T>(detail::membersOf<T>().Join({toJson(base), toJson(older), toJson(newer)}));
}
}

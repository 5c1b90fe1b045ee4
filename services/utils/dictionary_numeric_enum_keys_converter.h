#pragma once
#include <map>
#include "records/record.h"

namespace services {

// Writes a map with its enumeration keys as numbers, where a record would write their names.
struct DictionaryNumericEnumKeysConverter {
    template <class Key, class Value>
    requires std::is_enum_v<Key>
    static QJsonValue Write(const std::map<Key, Value>& map) {
        std::map<qint64, Value> numbered;
        for (auto& [key, value] : map) numbered.emplace(qint64(key), value);
        return records::toJson(numbered);
    }
};
}

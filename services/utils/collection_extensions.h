#pragma once
#include <algorithm>
#include <iterator>
#include "engine/device/chance.h"

namespace services {

struct CollectionExtensions {
    // Any one of them; of none, the type's default.
    template <class List> static auto Random(const List& items) {
        using Item = std::remove_cvref_t<decltype(items[0])>;
        return std::empty(items) ? Item{} : items[Chance::Below(int(std::size(items)))];
    }
};

struct DictionaryExtensions {
    template <class Map>
    static typename Map::mapped_type GetOrDefault(const Map& map, const typename Map::key_type& key,
                                                  const typename Map::mapped_type& fallback = {}) {
        auto found = map.find(key);
        return found == map.end() ? fallback : found->second;
    }
};

struct ListExtensions {
    // The index of the item for which compare(item, key) is 0, or -1. It must be below 0 for all before, above for all after.
    template <class List, class Compare, class Key> static int BinarySearch(const List& list, Compare compare, const Key& key) {
        auto at = std::partition_point(std::begin(list), std::end(list), [&](const auto& item) { return compare(item, key) < 0; });
        return at != std::end(list) && compare(*at, key) == 0 ? int(at - std::begin(list)) : -1;
    }
};
}

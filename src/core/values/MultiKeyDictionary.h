#pragma once

#include <map>

namespace tarvello {

/// A map of maps. Indexing a new outer key creates its inner map.
template <class T1, class T2, class T3>
struct MultiKeyDictionary : std::map<T1, std::map<T2, T3>> {
    bool ContainsKey(const T1& key1, const T2& key2) const {
        const auto inner = this->find(key1);
        return inner != this->end() && inner->second.contains(key2);
    }
};

}  // namespace tarvello

#pragma once

#include <algorithm>
#include <vector>

namespace tarvello {

/// A dictionary as two lists side by side, so that a template or a settings file can hold it.
template <class TObjectKey, class TObjectType>
class ObjectDictionaryBase {
public:
    void Describe(auto& fields) {
        fields("Keys", _keys)("Values", _values).AfterRead([this] { _values.resize(_keys.size()); });
    }

    const std::vector<TObjectKey>& Keys() const { return _keys; }
    const std::vector<TObjectType>& Values() const { return _values; }
    int Count() const { return static_cast<int>(_values.size()); }
    bool ContainsKey(const TObjectKey& key) const { return Find(key) < Count(); }

    // Both add a key that is absent, with the empty value.
    TObjectType& operator[](const TObjectKey& key) { return _values[GetIndex(key)]; }

    int GetIndex(const TObjectKey& key) {
        if (!ContainsKey(key)) Add(key, {});
        return Find(key);
    }

    /// A key that is present is added again, behind the first.
    void Add(TObjectKey key, TObjectType value) {
        _keys.push_back(std::move(key));
        _values.push_back(std::move(value));
    }

    void Remove(const TObjectKey& key) {
        const int index = Find(key);
        if (index == Count()) return;
        _keys.erase(_keys.begin() + index);
        _values.erase(_values.begin() + index);
    }

private:
    int Find(const TObjectKey& key) const { return static_cast<int>(std::ranges::find(_keys, key) - _keys.begin()); }

    std::vector<TObjectKey> _keys;
    std::vector<TObjectType> _values;
};

}  // namespace tarvello

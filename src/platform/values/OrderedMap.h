#pragma once

#include <initializer_list>
#include <list>
#include <map>
#include <stdexcept>
#include <utility>
#include <vector>

namespace tarvello {

/// A map that is walked in the order in which its keys were added. A reference to a value stays good until that entry
/// is removed. Keys need `<`.
template <class Key, class Value>
class OrderedMap {
public:
    using key_type = Key;
    using mapped_type = Value;
    using value_type = std::pair<const Key, Value>;
    using iterator = typename std::list<value_type>::iterator;
    using const_iterator = typename std::list<value_type>::const_iterator;

    OrderedMap() = default;
    OrderedMap(OrderedMap&&) noexcept = default;
    OrderedMap& operator=(OrderedMap&&) noexcept = default;
    OrderedMap& operator=(const OrderedMap& other) { return *this = OrderedMap(other); }

    OrderedMap(const OrderedMap& other) {
        for (const auto& [key, value] : other) TryAdd(key, value);
    }

    OrderedMap(std::initializer_list<value_type> entries) {
        for (const auto& [key, value] : entries) Set(key, value);
    }

    /// Null when the key is absent.
    template <class Like = Key>
    const Value* Find(const Like& key) const {
        const auto found = _index.find(key);
        return found == _index.end() ? nullptr : &found->second->second;
    }

    template <class Like = Key>
    Value* Find(const Like& key) {
        return const_cast<Value*>(std::as_const(*this).Find(key));
    }

    template <class Like = Key>
    bool Contains(const Like& key) const {
        return _index.contains(key);
    }

    /// Throws when the key is absent.
    const Value& At(const Key& key) const { return _index.at(key)->second; }
    Value& At(const Key& key) { return _index.at(key)->second; }

    Value ValueOr(const Key& key, Value fallback = {}) const {
        const Value* found = Find(key);
        return found ? *found : fallback;
    }

    Value& operator[](const Key& key) {
        Value* found = Find(key);
        return found ? *found : Append(key);
    }

    /// A key that is present keeps its place.
    Value& Set(const Key& key, Value value) {
        Value* found = Find(key);
        return found ? *found = std::move(value) : Append(key, std::move(value));
    }

    /// Changes nothing, and says so, when the key is present.
    bool TryAdd(const Key& key, Value value) {
        if (Contains(key)) return false;
        Append(key, std::move(value));
        return true;
    }

    bool Remove(const Key& key) {
        const auto found = _index.find(key);
        if (found == _index.end()) return false;
        erase(found->second);
        return true;
    }

    /// Copies, so the map may change while they are walked.
    std::vector<Key> Keys() const {
        std::vector<Key> keys;
        for (const auto& entry : _entries) keys.push_back(entry.first);
        return keys;
    }

    std::vector<Value> Values() const {
        std::vector<Value> values;
        for (const auto& entry : _entries) values.push_back(entry.second);
        return values;
    }

    bool operator==(const OrderedMap& other) const { return _entries == other._entries; }

    // What every standard container has goes by its standard name.
    iterator begin() { return _entries.begin(); }
    iterator end() { return _entries.end(); }
    const_iterator begin() const { return _entries.begin(); }
    const_iterator end() const { return _entries.end(); }
    size_t size() const { return _entries.size(); }
    bool empty() const { return _entries.empty(); }

    iterator erase(const_iterator entry) {
        _index.erase(entry->first);
        return _entries.erase(entry);
    }

    void clear() {
        _index.clear();
        _entries.clear();
    }

private:
    template <class... Args>
    Value& Append(const Key& key, Args&&... value) {
        const auto entry = _entries.emplace(_entries.end(), std::piecewise_construct, std::forward_as_tuple(key),
                                            std::forward_as_tuple(std::forward<Args>(value)...));
        _index.emplace(key, entry);
        return entry->second;
    }

    std::list<value_type> _entries;
    std::map<Key, iterator, std::less<>> _index;
};

}  // namespace tarvello

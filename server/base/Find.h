#pragma once

#include <algorithm>
#include <ranges>

namespace tarvello::server {

/// The first item whose `key` member equals `value`, or null.
template <class Range, class Key, class Value>
auto* FindBy(Range& items, Key key, const Value& value) {
    const auto found = std::ranges::find(items, value, key);
    return found == std::ranges::end(items) ? nullptr : &*found;
}

}  // namespace tarvello::server

#pragma once

#include <algorithm>
#include <ranges>

namespace tarvello {

/// The first item whose `member` has that value, or null.
template <class Items, class Member, class Value>
auto* FindBy(Items& items, Member member, const Value& value) {
    const auto found = std::ranges::find(items, value, member);
    return found == std::ranges::end(items) ? nullptr : &*found;
}

/// In a list of pointers, the first whose object's `member` has that value, or null.
template <class Pointers, class Member, class Value>
std::ranges::range_value_t<Pointers> FindPointerBy(const Pointers& pointers, Member member, const Value& value) {
    const auto* found = FindBy(pointers, member, value);
    return found ? *found : nullptr;
}

}  // namespace tarvello

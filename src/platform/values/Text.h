#pragma once

#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace tarvello {

// All text is UTF-8, and no result here depends on the player's locale.

/// Without the white space at both ends, of any script. The result points into `text`.
std::string_view Trim(std::string_view text);

std::string ToUpper(std::string_view text);
std::string ToLower(std::string_view text);

/// For names and keys: only A to Z are folded.
bool EqualsIgnoreCase(std::string_view a, std::string_view b);

/// Keeps empty parts, so there is always at least one.
std::vector<std::string> Split(std::string_view text, char separator);

/// The non-empty parts between any of the separators.
std::vector<std::string> SplitWords(std::string_view text, std::string_view separators = " \t\r\n");

std::string Join(std::span<const std::string> parts, std::string_view separator);
std::string ReplaceAll(std::string_view text, std::string_view what, std::string_view with);

/// The item of exactly that name, else the first whose name differs only in case, else null.
template <class Items, class NameOf>
auto FindByName(Items& items, std::string_view name, NameOf nameOf) -> decltype(&*items.begin()) {
    decltype(&*items.begin()) similar = nullptr;
    for (auto& item : items) {
        const std::string_view candidate = std::invoke(nameOf, item);
        if (candidate == name) return &item;
        if (!similar && EqualsIgnoreCase(candidate, name)) similar = &item;
    }
    return similar;
}

}  // namespace tarvello

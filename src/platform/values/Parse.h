#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

namespace tarvello {

/// Reads the whole text as an `int`, `int64_t`, `uint32_t`, `uint64_t`, `float`, `double` or `bool`. Blanks around it
/// and a '+' are allowed; a number out of range is not. A bool is "true" or "false" in any case.
template <class T>
std::optional<T> TryParse(std::string_view text);

/// The strict form: throws `std::invalid_argument`.
template <class T>
T Parse(std::string_view text) {
    if (const std::optional<T> value = TryParse<T>(text)) return *value;
    throw std::invalid_argument('"' + std::string{text} + "\" is not in a correct format");
}

/// The lenient form.
template <class T>
T ParseOr(std::string_view text, T fallback = {}) {
    return TryParse<T>(text).value_or(fallback);
}

}  // namespace tarvello

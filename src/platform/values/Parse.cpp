/*
 * Turns trimmed text into a bool or a finite number, or into nothing unless all of it was used.
 * The template's body is here and not in the header, so callers can link only with the types
 * instantiated at the end.
 */
#include "platform/values/Parse.h"

#include <charconv>
#include <cmath>
#include <cstdint>

#include "platform/values/Text.h"

namespace tarvello {

template <class T>
std::optional<T> TryParse(std::string_view text) {
    text = Trim(text);
    if constexpr (std::is_same_v<T, bool>) {
        if (EqualsIgnoreCase(text, "true")) return true;
        if (EqualsIgnoreCase(text, "false")) return false;
        return std::nullopt;
    } else {
        // `from_chars` refuses a leading plus. "+-5" keeps its plus and so fails, where dropping
        // it would give -5.
        if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
        T value{};
        const auto [end, error] = std::from_chars(text.begin(), text.end(), value);
        if (error != std::errc{} || end != text.end() || !std::isfinite(value)) return std::nullopt;
        return value;
    }
}

template std::optional<bool> TryParse(std::string_view);
template std::optional<int> TryParse(std::string_view);
template std::optional<int64_t> TryParse(std::string_view);
template std::optional<uint32_t> TryParse(std::string_view);
template std::optional<uint64_t> TryParse(std::string_view);
template std::optional<float> TryParse(std::string_view);
template std::optional<double> TryParse(std::string_view);

}  // namespace tarvello

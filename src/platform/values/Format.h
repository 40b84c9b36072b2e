#pragma once

#include <array>
#include <concepts>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <variant>

#include "platform/values/Enum.h"

namespace tarvello {

/// One value for `Format`: a number, a bool ("True", "False"), a text, an enum, or anything with `ToString()`.
class FormatArgument {
public:
    template <class T>
    FormatArgument(const T& value) {
        if constexpr (std::same_as<T, bool>) {
            _value = value ? "True" : "False";
        } else if constexpr (std::same_as<T, char>) {
            _value = std::string(1, value);
        } else if constexpr (NamedEnum<T>) {
            _value = EnumName(value);
        } else if constexpr (std::integral<T> || std::is_enum_v<T>) {
            _value = static_cast<int64_t>(value);
        } else if constexpr (std::floating_point<T>) {
            _value = value;
        } else if constexpr (requires { value.ToString(); }) {
            _value = std::string{value.ToString()};
        } else {
            _value = std::string{value};
        }
    }

    std::string ToText(std::string_view style) const;

private:
    std::variant<int64_t, float, double, std::string> _value;
};

/// Without a style, a float has up to 7 significant digits and a double up to 15. The styles for numbers: "D2" (at
/// least two digits), "X2" (hexadecimal), "F1" (one decimal), "N0" (grouped thousands), and pictures such as "00",
/// "0.##" or "#,0". Shown digits round half away from zero.
inline std::string ToText(const FormatArgument& value, std::string_view style = {}) {
    return value.ToText(style);
}

std::string FormatList(std::string_view pattern, std::span<const FormatArgument> arguments);

/// How many arguments the pattern has places for.
size_t ArgumentsNeeded(std::string_view pattern);

/// Fills "{0}", "{1:D2}" and "{2,5}" (padded) in a pattern known only at run time; "{{" and "}}" are braces. Patterns
/// come from translators, so one that is wrong never throws: what cannot be filled stays as it is written.
template <class... Args>
std::string Format(std::string_view pattern, const Args&... arguments) {
    return FormatList(pattern, std::array<FormatArgument, sizeof...(Args)>{FormatArgument(arguments)...});
}

}  // namespace tarvello

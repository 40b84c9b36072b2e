/*
 * Fills patterns such as "{0,8:F1}" with arguments. FormatList takes holes and single characters
 * off the front of the pattern in turn; a hole has its argument written according to its type and
 * pads the result. Numbers with a style that ReadPicture knows become decimal digits, which Draw
 * rounds, groups and fills out as text. A hole that cannot be read is treated as ordinary text,
 * and one without an argument stays as written.
 */
#include "platform/values/Format.h"

#include <algorithm>
#include <cmath>

#include "platform/values/Parse.h"
#include "platform/values/Text.h"
#include "platform/values/Utf8.h"

namespace tarvello {
namespace {

constexpr int MaxWidth = 99;

/// How to lay out the digits of a number.
struct Picture {
    size_t MinWhole = 1;
    size_t MinDecimals = 0;
    size_t MaxDecimals = 0;
    bool Grouped = false;
};

/// A number as decimal digits, so that what is rounded is what a person would see: 2.675 and not 2.67499.
struct Digits {
    bool Negative;
    std::string Whole;
    std::string Decimals;
};

// The number after the style letter, held between 0 and MaxWidth: "F3" gives 3, "F150" gives 99
// and a bare "F" the fallback. The style must not be empty.
size_t StyleCount(std::string_view style, int fallback) {
    return std::clamp(ParseOr(style.substr(1), fallback), 0, MaxWidth);
}

std::optional<Picture> ReadPicture(std::string_view style) {
    if (style.empty()) return std::nullopt;
    switch (style.front()) {
        case 'D':
        case 'd': return Picture{.MinWhole = std::max<size_t>(StyleCount(style, 1), 1)};
        case 'F':
        case 'f': return Picture{1, StyleCount(style, 2), StyleCount(style, 2), false};
        case 'N':
        case 'n': return Picture{1, StyleCount(style, 2), StyleCount(style, 2), true};
    }
    if (style.find_first_not_of("0#,.") != style.npos) return std::nullopt;

    const std::string_view whole = style.substr(0, style.find('.'));
    const std::string_view decimals = style.substr(std::min(whole.size() + 1, style.size()));
    const auto zeros = [](std::string_view part) { return static_cast<size_t>(std::ranges::count(part, '0')); };
    // For "#,##0.0#" that is at least one whole digit, one or two decimals, and groups.
    return Picture{zeros(whole), zeros(decimals), decimals.size(), whole.find(',') != whole.npos};
}

Digits ToDigits(double value, int significant) {
    const std::string scientific = fmt::format("{:.{}e}", std::abs(value), significant - 1);
    const size_t exponentAt = scientific.find('e');
    std::string digits = ReplaceAll(std::string_view{scientific}.substr(0, exponentAt), ".", "");
    // The count of digits before the decimal point. With seven significant digits 1234.5 is
    // 1.234500e+03, so the count is 4 and the digits split into "1234" and "500". For 0.05 it is
    // -1, which puts one zero in front of the decimals.
    const int point = Parse<int>(scientific.substr(exponentAt + 1)) + 1;
    if (point <= 0) return {value < 0, "", std::string(-point, '0') + digits};
    digits.resize(std::max<size_t>(digits.size(), point), '0');
    return {value < 0, digits.substr(0, point), digits.substr(point)};
}

void RoundTo(Digits& number, size_t decimals) {
    const bool up = number.Decimals.size() > decimals && number.Decimals[decimals] >= '5';
    number.Decimals.resize(decimals, '0');
    if (!up) return;

    // The extra zero takes a carry out of the front and ends the loop: 9.96 to one decimal goes
    // from "099" to "100", and so to "10" and "0".
    std::string all = '0' + number.Whole + number.Decimals;
    auto digit = all.rbegin();
    for (; *digit == '9'; ++digit) *digit = '0';
    ++*digit;
    number.Whole = all.substr(0, all.size() - decimals);
    number.Decimals = all.substr(all.size() - decimals);
}

std::string Draw(Digits number, const Picture& picture) {
    RoundTo(number, picture.MaxDecimals);
    auto& [negative, whole, decimals] = number;
    // If there are only zeros the search gives npos and all of them go. For the decimals npos + 1
    // is 0, with the same effect.
    whole.erase(0, whole.find_first_not_of('0'));
    decimals.erase(decimals.find_last_not_of('0') + 1);
    // Judged after rounding, so that -0.001 with two decimals is "0.00" without a sign.
    const bool zero = whole.empty() && decimals.empty();

    if (whole.size() < picture.MinWhole) whole.insert(0, picture.MinWhole - whole.size(), '0');
    if (decimals.size() < picture.MinDecimals) decimals.resize(picture.MinDecimals, '0');
    // From the right, so that the positions still to come do not move: 1234567 becomes 1234,567
    // and then 1,234,567.
    for (size_t end = whole.size(); picture.Grouped && end > 3; end -= 3) whole.insert(end - 3, ",");
    return (negative && !zero ? "-" : "") + whole + (decimals.empty() ? "" : ".") + decimals;
}

std::string IntegerText(int64_t value, std::string_view style) {
    // A negative number shows its 64-bit two's complement, so -1 is sixteen times F.
    if (style.starts_with('X')) return fmt::format("{:0{}X}", static_cast<uint64_t>(value), StyleCount(style, 1));
    if (style.starts_with('x')) return fmt::format("{:0{}x}", static_cast<uint64_t>(value), StyleCount(style, 1));
    const std::string plain = std::to_string(value);
    const std::optional<Picture> picture = ReadPicture(style);
    // The sign is cut from the text rather than from the value, because the least int64_t has no
    // positive counterpart.
    return picture ? Draw({value < 0, plain.substr(value < 0 ? 1 : 0), ""}, *picture) : plain;
}

std::string RealText(double value, int significant, std::string_view style) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
    if (const std::optional<Picture> picture = ReadPicture(style)) return Draw(ToDigits(value, significant), *picture);
    return value == 0 ? "0" : fmt::format("{:.{}G}", value, significant);
}

/// A place for an argument: "{index}", "{index,width}" or "{index,width:style}".
struct Hole {
    std::string Fill(const FormatArgument& argument) const {
        const std::string text = argument.ToText(Style);
        // A text that is already wider is left whole, as the count stops at 0.
        const std::string padding(std::max(std::abs(Width) - static_cast<int>(Utf8::Length(text)), 0), ' ');
        return Width < 0 ? text + padding : padding + text;
    }

    uint32_t Index;
    int Width;
    std::string_view Style;
};

/// Takes off the hole with which the pattern begins, if it does with one.
std::optional<Hole> TakeHole(std::string_view& pattern) {
    const size_t close = pattern.find('}');
    // On failure the pattern stays untouched, so that the caller can take a single character
    // instead.
    if (!pattern.starts_with('{') || pattern.starts_with("{{") || close == pattern.npos) return std::nullopt;

    const std::string_view inside = pattern.substr(1, close - 1);
    // From "{0,-8:F1} m" the head is "0,-8", which gives index 0 and width -8; the style is "F1",
    // and " m" stays in the pattern.
    const std::string_view head = inside.substr(0, inside.find(':'));
    const size_t comma = head.find(',');
    const std::optional<uint32_t> index = TryParse<uint32_t>(head.substr(0, comma));
    const std::optional<int> width = comma == head.npos ? 0 : TryParse<int>(head.substr(comma + 1));
    if (!index || !width || *width < -MaxWidth || *width > MaxWidth) return std::nullopt;

    pattern.remove_prefix(close + 1);
    return Hole{*index, *width, inside.substr(std::min(head.size() + 1, inside.size()))};
}

char TakeCharacter(std::string_view& pattern) {
    const char first = pattern.front();
    // "{{0}}" comes out as "{0}": TakeHole refuses the double brace, and each pair is taken here
    // as one character. The pattern must not be empty.
    pattern.remove_prefix(pattern.starts_with("{{") || pattern.starts_with("}}") ? 2 : 1);
    return first;
}

}  // namespace

std::string FormatArgument::ToText(std::string_view style) const {
    if (const auto* integer = std::get_if<int64_t>(&_value)) return IntegerText(*integer, style);
    // Seven digits for a float and fifteen for a double are few enough to hide the binary error,
    // so that 0.1f reads as 0.1.
    if (const auto* single = std::get_if<float>(&_value)) return RealText(*single, 7, style);
    if (const auto* precise = std::get_if<double>(&_value)) return RealText(*precise, 15, style);
    return std::get<std::string>(_value);
}

std::string FormatList(std::string_view pattern, std::span<const FormatArgument> arguments) {
    std::string text;
    while (!pattern.empty()) {
        const std::string_view rest = pattern;
        const std::optional<Hole> hole = TakeHole(pattern);
        if (!hole) {
            text += TakeCharacter(pattern);
        } else if (hole->Index < arguments.size()) {
            text += hole->Fill(arguments[hole->Index]);
        } else {
            text += rest.substr(0, rest.size() - pattern.size());
        }
    }
    return text;
}

size_t ArgumentsNeeded(std::string_view pattern) {
    size_t needed = 0;
    while (!pattern.empty()) {
        if (const std::optional<Hole> hole = TakeHole(pattern)) {
            // Holes may skip numbers, so "{2}" alone needs 3 arguments.
            needed = std::max(needed, size_t{hole->Index} + 1);
        } else {
            TakeCharacter(pattern);
        }
    }
    return needed;
}

}  // namespace tarvello

#pragma once

#include <compare>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

#include <fmt/format.h>

#include "platform/json/Codec.h"

namespace tarvello {

/// An integer id without a tag. A number that does not fit 32 bits is an error.
struct IntValue {
    constexpr IntValue(int value = 0) : Value(value) {}
    static IntValue FromLong(int64_t value);

    constexpr operator int() const { return Value; }
    std::string ToString() const { return std::to_string(Value); }

    int Value;
};

int ParseIdNumber(std::string_view text);
int ReadIdNumber(const Json& json);

/// The id of a `T`, which does not mix with any other kind of id. Where there may be none, it is a
/// `std::optional<Id<T>>`: absent is not 0.
template <class T>
struct Id {
    constexpr Id() = default;

    /// Keeps the low 32 bits.
    constexpr explicit Id(int64_t value) : Value(static_cast<int>(value)) {}

    /// Throws unless the text is a decimal 32-bit integer.
    explicit Id(std::string_view text) : Value(ParseIdNumber(text)) {}

    std::string ToString() const { return std::to_string(Value); }
    constexpr auto operator<=>(const Id&) const = default;

    int Value = 0;
};

template <class T>
struct EnumValue {
    constexpr EnumValue(T value = {}) : Value(value) {}
    void Describe(auto& fields) { fields("value", Value); }

    T Value;
};

// Both are read from a number or from {"value": n}, an `Id` also from digits, and written in the object form.

template <>
struct Codec<IntValue> {
    static void Read(const Json& json, IntValue& value, const ReadContext&);
    static Json Write(IntValue value);
};

template <class T>
struct Codec<Id<T>> {
    static void Read(const Json& json, Id<T>& id, const ReadContext&) { id.Value = ReadIdNumber(json); }
    static Json Write(Id<T> id) { return Codec<IntValue>::Write(id.Value); }
};

}  // namespace tarvello

template <class T>
struct std::hash<tarvello::Id<T>> {
    size_t operator()(tarvello::Id<T> id) const noexcept { return std::hash<int>{}(id.Value); }
};

template <>
struct std::hash<tarvello::IntValue> : std::hash<int> {};

template <class T>
struct fmt::formatter<tarvello::Id<T>> : fmt::formatter<int> {
    auto format(tarvello::Id<T> id, fmt::format_context& context) const {
        return fmt::formatter<int>::format(id.Value, context);
    }
};

#pragma once

#include <limits>

#include "platform/json/Codec.h"
#include "platform/math/Color.h"
#include "platform/math/Rect.h"
#include "platform/values/Enum.h"

namespace tarvello {

namespace codecs {

int64_t ReadInteger(const Json& json, int64_t min, int64_t max, const ReadContext& context);
int ReadEnum(const Json& json, const EnumTable& table, const ReadContext& context);

// Compiled once, for each `BasicValue`.
template <class T>
void ReadBasic(const Json& json, T& value, const ReadContext& context);
template <class T>
Json WriteBasic(const T& value);

}  // namespace codecs

template <class T>
concept BasicValue = std::same_as<T, bool> || std::same_as<T, float> || std::same_as<T, double> ||
    std::same_as<T, std::string> || std::same_as<T, Json> || std::same_as<T, Vec2> || std::same_as<T, Vec3> ||
    std::same_as<T, Vec4> || std::same_as<T, Vec2i> || std::same_as<T, Rect> || std::same_as<T, Color>;

/// Vectors, rectangles and colours are read from [1, 2], {"x": 1, "y": 2} or "1 2", where a single number stands for
/// all the parts; a colour also from "#RRGGBB" and "#RRGGBBAA".
template <BasicValue T>
struct Codec<T> {
    static void Read(const Json& json, T& value, const ReadContext& context) {
        codecs::ReadBasic(json, value, context);
    }
    static Json Write(const T& value) { return codecs::WriteBasic(value); }
};

template <std::integral T>
requires(!BasicValue<T>) struct Codec<T> {
    static void Read(const Json& json, T& value, const ReadContext& context) {
        using Limits = std::numeric_limits<T>;
        constexpr auto Max = std::min<uint64_t>(Limits::max(), std::numeric_limits<int64_t>::max());
        value = static_cast<T>(codecs::ReadInteger(json, Limits::min(), Max, context));
    }

    static Json Write(T value) { return value; }
};

/// Read from a number or, when the enum has names, from a name. Written as a number.
template <class T>
requires std::is_enum_v<T>
struct Codec<T> {
    static void Read(const Json& json, T& value, const ReadContext& context) {
        if constexpr (NamedEnum<T>) {
            value = static_cast<T>(codecs::ReadEnum(json, TableOf(value), context));
        } else {
            value = static_cast<T>(FromJson<std::underlying_type_t<T>>(json, context));
        }
    }

    static Json Write(T value) { return static_cast<int64_t>(value); }
};

}  // namespace tarvello

#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include <fmt/format.h>

/// Declares an `enum class` whose names are known at run time, to `EnumName`, `ParseEnum`, formatting and JSON. The
/// list is written as in any enum, but without a comma at its end.
///
///     NAMED_ENUM(Season, Unknown = -1, Spring = 1, Summer, Autumn, Winter);
#define NAMED_ENUM(Name, ...) TARVELLO_DECLARE_ENUM(inline, false, Name, __VA_ARGS__)

/// The same inside a class.
#define NAMED_MEMBER_ENUM(Name, ...) TARVELLO_DECLARE_ENUM(friend, false, Name, __VA_ARGS__)

/// The same for a set of bits: it has `|`, `&`, `~` and `HasFlag`, and reads as "Water, Power".
#define NAMED_FLAGS(Name, ...)                              \
    TARVELLO_DECLARE_ENUM(inline, true, Name, __VA_ARGS__); \
    [[maybe_unused]] inline void IsFlagSet(Name) {}         \
    static_assert(true)

// The list is used three times: as enumerators, as text for the names, and as variables that note their values.
#define TARVELLO_DECLARE_ENUM(linkage, flags, Name, ...)                                                  \
    enum class Name { __VA_ARGS__ };                                                                      \
    [[maybe_unused]] linkage const ::tarvello::EnumTable& TableOf(Name) {                                 \
        static const ::tarvello::EnumTable table{                                                         \
            #__VA_ARGS__, flags, [] { [[maybe_unused]] const ::tarvello::EnumTable::Note __VA_ARGS__; }}; \
        return table;                                                                                     \
    }                                                                                                     \
    static_assert(true)

namespace tarvello {

/// The names and values of one enum, in the order of its declaration.
class EnumTable {
public:
    struct Entry {
        std::string_view Name;
        int Value;
    };

    /// Stands in for an enumerator while the table is made.
    class Note {
    public:
        Note();
        Note(int value);
        Note(const Note& other) : Note(other._value) {}
        operator int() const { return _value; }

    private:
        int _value;
    };

    EnumTable(std::string_view declaration, bool flags, void (*noteValues)());

    const std::vector<Entry>& Entries() const { return _entries; }
    const Entry* Find(int value) const;
    std::string NameOf(int value) const;
    std::optional<int> Parse(std::string_view text) const;

private:
    std::optional<int> ParseOne(std::string_view text) const;

    std::vector<Entry> _entries;
    bool _flags;
};

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E value) {
    TableOf(value);
};

template <class E>
concept FlagSet = std::is_enum_v<E> && requires(E value) {
    IsFlagSet(value);
};

/// The number, for a value without a name.
template <NamedEnum E>
std::string EnumName(E value) {
    return TableOf(value).NameOf(static_cast<int>(value));
}

/// Takes a name in any case, or any number.
template <NamedEnum E>
std::optional<E> ParseEnum(std::string_view text) {
    const std::optional<int> value = TableOf(E{}).Parse(text);
    return value ? std::optional{static_cast<E>(*value)} : std::nullopt;
}

template <NamedEnum E>
bool IsDefined(E value) {
    return TableOf(value).Find(static_cast<int>(value)) != nullptr;
}

/// In the order of the declaration.
template <NamedEnum E>
std::vector<E> EnumValues() {
    std::vector<E> values;
    for (const EnumTable::Entry& entry : TableOf(E{}).Entries()) values.push_back(static_cast<E>(entry.Value));
    return values;
}

template <FlagSet E>
constexpr E operator|(E a, E b) {
    return static_cast<E>(static_cast<int>(a) | static_cast<int>(b));
}

template <FlagSet E>
constexpr E operator&(E a, E b) {
    return static_cast<E>(static_cast<int>(a) & static_cast<int>(b));
}

template <FlagSet E>
constexpr E operator~(E flags) {
    return static_cast<E>(~static_cast<int>(flags));
}

template <FlagSet E>
constexpr E& operator|=(E& a, E b) {
    return a = a | b;
}

template <FlagSet E>
constexpr E& operator&=(E& a, E b) {
    return a = a & b;
}

/// Whether all the bits of `flag` are set.
template <FlagSet E>
constexpr bool HasFlag(E flags, E flag) {
    return (flags & flag) == flag;
}

}  // namespace tarvello

template <tarvello::NamedEnum E>
struct fmt::formatter<E> : fmt::formatter<fmt::string_view> {
    auto format(E value, fmt::format_context& context) const {
        return fmt::formatter<fmt::string_view>::format(tarvello::EnumName(value), context);
    }
};

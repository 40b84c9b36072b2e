/*
 * Chooses by the shape of a type, at compile time, how a value is written, read or searched for
 * moments. `Write`, `Read` and `ForEachMoment` each descend through records, maps, optionals and
 * lists by calling themselves, and at a record they pass a callback to its `Describe`. The order
 * of the branches matters, because a map or a string is a range as well and must be caught before
 * the general case.
 */
#pragma once

#include <map>
#include <optional>
#include <ranges>
#include <string>

#include "server/base/Json.h"
#include "server/store/Moment.h"

// Turns a record into JSON and back, by the one list of its fields in `Describe`.
namespace tarvello::server::archive {

// The empty callback only completes the call that is tested; nothing in a `requires` expression is
// run.
template <class T>
concept Record = requires(T& record) {
    T::Describe(record, [](const char*, auto&) {});
};

template <class T>
concept Map = requires {
    typename T::mapped_type;
};

template <class T>
concept Optional = requires(T& value) {
    value.has_value();
};

// A type without a `Value` fails the concept, which is no error.
template <class T>
concept Instant = std::same_as<T, Moment<decltype(T::Value)>>;

/// Appends the text at once: a large city's tree of values would take many times its size.
template <class T>
void Write(const T& value, std::string& text) {
    // The last character tells whether an item is the first. The text is not empty here, since a
    // bracket is appended before the first call.
    const auto next = [&] {
        if (text.back() != '{' && text.back() != '[') text += ',';
    };
    const auto addMember = [&](std::string_view name, const auto& field) {
        next();
        text.append("\"").append(name).append("\":");
        Write(field, text);
    };
    if constexpr (Record<T>) {
        text += '{';
        T::Describe(value, addMember);
        text += '}';
    } else if constexpr (Map<T>) {
        text += '{';
        for (const auto& [key, item] : value) addMember(std::to_string(key), item);
        text += '}';
    } else if constexpr (Optional<T>) {
        value ? Write(*value, text) : Write(Json(), text);
    } else if constexpr (Instant<T>) {
        Write(value.Value, text);
    } else if constexpr (std::convertible_to<T, Json>) {
        text += Json(value).Dump();
    } else {
        text += '[';
        for (const auto& item : value) {
            next();
            Write(item, text);
        }
        text += ']';
    }
}

template <class T>
T Read(const Json& json) {
    T value{};
    if constexpr (Record<T>) {
        T::Describe(value, [&]<class Field>(const char* name, Field& field) {
            // A null entry leaves the field with the default that `value{}` gave it.
            if (const Json& stored = json[name]; !stored.IsNull()) field = Read<Field>(stored);
        });
    } else if constexpr (Map<T>) {
        for (const auto& [key, item] : json.Members()) value[std::stoi(key)] = Read<typename T::mapped_type>(item);
    } else if constexpr (Optional<T>) {
        value = Read<typename T::value_type>(json);
    } else if constexpr (Instant<T>) {
        // Reads the number in the moment's own type, so a `Moment<double>` keeps its fractions of
        // a second.
        value = Read<decltype(value.Value)>(json);
    } else if constexpr (std::same_as<T, std::string>) {
        value = json.Text();
    } else if constexpr (std::same_as<T, bool>) {
        value = json.Bool();
    } else if constexpr (std::floating_point<T>) {
        value = json.Number();
    } else if constexpr (std::ranges::range<T>) {
        // Inserting at the end serves vectors and sets alike; for a set the position is merely a
        // hint.
        for (const Json& item : json.Items()) value.insert(value.end(), Read<typename T::value_type>(item));
    } else {
        value = static_cast<T>(json.Long());
    }
    return value;
}

/// Every `Moment` in a value, however deep.
void ForEachMoment(auto& value, const auto& visit) {
    using T = std::remove_reference_t<decltype(value)>;
    // The visitor gets a reference and can shift the moment in place. A plain `Time` matches no
    // branch and stays as it is.
    if constexpr (Instant<T>) {
        visit(value);
    } else if constexpr (Record<T>) {
        T::Describe(value, [&](const char*, auto& field) { ForEachMoment(field, visit); });
    } else if constexpr (Map<T>) {
        for (auto& [key, item] : value) ForEachMoment(item, visit);
    } else if constexpr (Optional<T>) {
        if (value) ForEachMoment(*value, visit);
    } else if constexpr (std::ranges::range<T>) {
        for (auto& item : value) ForEachMoment(item, visit);
    }
}

}  // namespace tarvello::server::archive

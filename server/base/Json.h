#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace tarvello::server {

/// Text that is not JSON, or a value of another type than the reader expects.
struct JsonError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// A JSON value whose objects keep the order of their members. Of two members with one name, the later holds.
class Json {
public:
    using Array = std::vector<Json>;
    using Object = std::vector<std::pair<std::string, Json>>;

    Json();
    Json(bool value);
    Json(std::int64_t value);
    Json(int value) : Json(std::int64_t{value}) {}
    Json(double value);
    Json(std::string value);
    Json(const char* value);
    Json(Array items);
    Json(Object members);

    template <class Enum>
    requires std::is_enum_v<Enum> Json(Enum value) : Json(static_cast<std::int64_t>(value)) {}

    Json(const Json&);
    Json(Json&&) noexcept;
    Json& operator=(const Json&);
    Json& operator=(Json&&) noexcept;
    ~Json();

    static Json Parse(std::string_view text);
    std::string Dump() const;

    bool IsNull() const { return std::holds_alternative<std::monostate>(_value); }
    bool IsText() const { return std::holds_alternative<std::string>(_value); }
    bool IsArray() const { return std::holds_alternative<Array>(_value); }
    bool IsObject() const { return std::holds_alternative<Object>(_value); }

    bool Bool() const;
    int Int() const;
    std::int64_t Long() const;
    double Number() const;
    const std::string& Text() const;
    const Array& Items() const;
    const Object& Members() const;

    /// Null when the object has no such member.
    const Json& operator[](std::string_view key) const;
    /// Appends members to an object, in place of any of the same name.
    void Add(Object members);

private:
    friend struct JsonWriter;

    template <class T>
    const T& As(const char* expected) const;

    std::variant<std::monostate, bool, std::int64_t, double, std::string, Array, Object> _value;
};

template <class Range, class Convert = std::identity>
Json ArrayOf(const Range& range, Convert convert = {}) {
    Json::Array items;
    for (const auto& item : range) items.emplace_back(convert(item));
    return items;
}

bool IsUtf8(const std::string& text);

}  // namespace tarvello::server

#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace tarvello {

/// Damaged JSON text, or a value that does not fit its field. Its text begins with the path: "city.roads[2].x: ...".
class JsonError : public std::runtime_error {
public:
    explicit JsonError(const std::string& problem) : JsonError("", problem) {}

    /// The same error seen from one level further out; `step` is a member's name or "[index]".
    JsonError Within(std::string_view step) const;

private:
    JsonError(const std::string& path, const std::string& problem);

    std::string _path;
    std::string _problem;
};

/// A JSON value. An object keeps its members in order.
class Json {
public:
    struct Member;
    using Array = std::vector<Json>;
    using Object = std::vector<Member>;

    static constexpr size_t MaxDepth = 128;

    Json();
    Json(std::nullptr_t);
    Json(bool value);
    Json(int64_t value);
    Json(double value);
    Json(std::string value);
    Json(std::string_view value) : Json(std::string{value}) {}
    Json(const char* value) : Json(std::string{value}) {}
    Json(Array items);
    Json(Object members);
    Json(std::integral auto value) : Json(static_cast<int64_t>(value)) {}

    // Out of line, since they are large and this header is everywhere.
    Json(const Json&);
    Json(Json&&) noexcept;
    Json& operator=(const Json&);
    Json& operator=(Json&&) noexcept;
    ~Json();

    /// Throws a `JsonError` for damaged text, and for more than `MaxDepth` levels.
    static Json Parse(std::string_view text);

    /// Compact: no blanks, no line breaks.
    std::string ToString() const;

    bool IsNull() const { return std::holds_alternative<std::monostate>(_value); }
    bool IsBool() const { return std::holds_alternative<bool>(_value); }
    bool IsInteger() const { return std::holds_alternative<int64_t>(_value); }
    bool IsNumber() const { return IsInteger() || std::holds_alternative<double>(_value); }
    bool IsString() const { return std::holds_alternative<std::string>(_value); }
    bool IsArray() const { return std::holds_alternative<Array>(_value); }
    bool IsObject() const { return std::holds_alternative<Object>(_value); }

    // Each converts what can be converted (12 and "12", either way) and throws a `JsonError` for the rest.
    bool AsBool() const;
    int AsInt() const;
    int64_t AsLong() const;
    double AsDouble() const;
    std::string AsText() const;

    /// Throws unless it is of that kind. An empty array and an empty object pass for each other.
    const Array& Items() const;
    const Object& Members() const;

    /// The member of that name, in any case; a null pointer when there is none or this is no object.
    const Json* Find(std::string_view name) const;

    /// The same, but an absent member reads as the JSON null.
    const Json& operator[](std::string_view name) const;

    /// Adds or replaces a member. A null becomes an object first.
    Json& Set(std::string_view name, Json value);

    /// Throws "expected `what`, found ...".
    [[noreturn]] void Reject(std::string_view what) const;

    bool operator==(const Json& other) const;

private:
    void WriteTo(std::string& text) const;

    std::variant<std::monostate, bool, int64_t, double, std::string, Array, Object> _value;
};

struct Json::Member {
    std::string Name;
    Json Value;

    bool operator==(const Member&) const = default;
};

}  // namespace tarvello

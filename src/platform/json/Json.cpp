/*
 * Holds a JSON value as a variant, with its conversions, lookups and writing. The conversions lean
 * on one another: AsInt narrows the result of AsLong, AsLong falls back on AsDouble, and AsBool on
 * AsText. What cannot be converted ends in Reject, whose message needs ToString. WriteTo must
 * therefore call an accessor only for a kind it has already checked, or a failure there would call
 * itself without end.
 */
#include "platform/json/Json.h"

#include <cmath>

#include <fmt/format.h>

#include "platform/values/Find.h"
#include "platform/values/Format.h"
#include "platform/values/Numbers.h"
#include "platform/values/Parse.h"
#include "platform/values/Text.h"
#include "platform/values/Utf8.h"

namespace tarvello {
namespace {

void WriteString(std::string& text, std::string_view value) {
    constexpr std::string_view Special = "\"\\\b\f\n\r\t";
    constexpr std::string_view Escapes = "\"\\bfnrt";

    text += '"';
    while (!value.empty()) {
        const char32_t next = Utf8::TakeFirst(value);
        // The range test comes first because find takes a char: U+0122 cut to eight bits would be
        // 0x22, the quotation mark. The index in Special picks the letter in Escapes, so a line
        // feed, at index 4, is written as a backslash and "n".
        if (const size_t special = next < 0x80 ? Special.find(next) : Special.npos; special != Special.npos) {
            text += {'\\', Escapes[special]};
        } else if (next < 0x20) {
            text += fmt::format("\\u{:04x}", static_cast<int>(next));
        } else {
            Utf8::Append(text, next);
        }
    }
    text += '"';
}

std::string RealText(double value) {
    // JSON has no notation for infinity or NaN, so both are written as null and come back as null.
    if (!std::isfinite(value)) return "null";
    const std::string text = fmt::to_string(value);
    // The ".0" keeps the kind of the value: 3.0 is written as "3.0" and is parsed as a real again,
    // where "3" would become an integer.
    return text.find_first_of(".e") == text.npos ? text + ".0" : text;
}

}  // namespace

JsonError::JsonError(const std::string& path, const std::string& problem)
    : std::runtime_error(path.empty() ? problem : path + ": " + problem), _path(path), _problem(problem) {}

JsonError JsonError::Within(std::string_view step) const {
    // An index follows its list without a dot: "x" within "[2]" gives "[2].x", and that within
    // "roads" gives "roads[2].x".
    return {fmt::format("{}{}{}", step, _path.empty() || _path.starts_with('[') ? "" : ".", _path), _problem};
}

Json::Json() = default;
Json::Json(std::nullptr_t) {}
Json::Json(bool value) : _value(value) {}
Json::Json(int64_t value) : _value(value) {}
Json::Json(double value) : _value(value) {}
Json::Json(std::string value) : _value(std::move(value)) {}
Json::Json(Array items) : _value(std::move(items)) {}
Json::Json(Object members) : _value(std::move(members)) {}
Json::Json(const Json&) = default;
Json::Json(Json&&) noexcept = default;
Json& Json::operator=(Json&&) noexcept = default;
Json::~Json() = default;

Json& Json::operator=(const Json& other) {
    return *this = Json(other);  // `other` may be a part of this value.
}

bool Json::operator==(const Json& other) const {
    return _value == other._value;
}

bool Json::AsBool() const {
    if (IsBool()) return std::get<bool>(_value);
    const std::string text = AsText();
    // Numbers get here as text too, so 1 and "1" take the same path.
    if (text == "1" || text == "0") return text == "1";
    if (const std::optional<bool> value = TryParse<bool>(text)) return *value;
    Reject("true or false");
}

int Json::AsInt() const {
    const int64_t value = AsLong();
    if (!std::in_range<int>(value)) Reject("a number of 32 bits");
    return static_cast<int>(value);
}

int64_t Json::AsLong() const {
    if (IsInteger()) return std::get<int64_t>(_value);
    if (const auto* text = std::get_if<std::string>(&_value)) {
        // Text is tried as an integer first, since a double has only 53 bits of precision and
        // would change "9007199254740993". Text such as "2.5" goes on to AsDouble and is rounded.
        if (const std::optional<int64_t> value = TryParse<int64_t>(*text)) return *value;
    }
    const double value = AsDouble();
    // The negated form also refuses NaN, for which the comparison is false. The bound itself is
    // excluded because 2^63 is one more than the largest int64_t.
    if (!(std::abs(value) < 0x1p63)) Reject("a number of 64 bits");
    return RoundToLong(value);
}

double Json::AsDouble() const {
    if (IsInteger()) return static_cast<double>(std::get<int64_t>(_value));
    if (IsNumber()) return std::get<double>(_value);
    if (const auto* text = std::get_if<std::string>(&_value)) {
        if (const std::optional<double> value = TryParse<double>(*text)) return *value;
    }
    Reject("a number");
}

std::string Json::AsText() const {
    if (IsString()) return std::get<std::string>(_value);
    // This does not run in a circle: WriteTo asks AsBool or AsLong, which return at once for these
    // two kinds.
    if (IsBool() || IsInteger()) return ToString();
    if (IsNumber()) return ToText(std::get<double>(_value));
    Reject("a single value");
}

const Json::Array& Json::Items() const {
    static const Array none;
    if (IsArray()) return std::get<Array>(_value);
    if (!IsObject() || !std::get<Object>(_value).empty()) Reject("a list");
    return none;
}

const Json::Object& Json::Members() const {
    static const Object none;
    if (IsObject()) return std::get<Object>(_value);
    if (!IsArray() || !std::get<Array>(_value).empty()) Reject("an object");
    return none;
}

const Json* Json::Find(std::string_view name) const {
    const Member* member = IsObject() ? FindByName(Members(), name, &Member::Name) : nullptr;
    return member ? &member->Value : nullptr;
}

const Json& Json::operator[](std::string_view name) const {
    // One shared null stands for each absent member, so lookups can be chained: value["a"]["b"] is
    // null when "a" is missing.
    static const Json absent;
    const Json* member = Find(name);
    return member ? *member : absent;
}

Json& Json::Set(std::string_view name, Json value) {
    if (IsNull()) _value = Object{};
    if (!IsObject()) Reject("an object");
    Object& members = std::get<Object>(_value);
    if (Member* present = FindBy(members, &Member::Name, name)) {
        present->Value = std::move(value);
    } else {
        // Growing the vector may move its members, so a pointer obtained earlier from Find may no
        // longer be valid.
        members.push_back({std::string{name}, std::move(value)});
    }
    return *this;
}

void Json::Reject(std::string_view what) const {
    // The value is cut to a length of 60, so that a large tree does not fill the message.
    throw JsonError(fmt::format("expected {}, found {}", what, Utf8::Substring(ToString(), 0, 60)));
}

std::string Json::ToString() const {
    std::string text;
    WriteTo(text);
    return text;
}

void Json::WriteTo(std::string& text) const {
    if (IsNull()) {
        text += "null";
    } else if (IsBool()) {
        text += AsBool() ? "true" : "false";
    } else if (IsNumber()) {
        text += IsInteger() ? std::to_string(AsLong()) : RealText(AsDouble());
    } else if (IsString()) {
        WriteString(text, std::get<std::string>(_value));
    } else if (IsArray()) {
        text += '[';
        for (const Json& item : Items()) {
            // Only the first item has the address of the start of the array, so each later one
            // gets a comma before it.
            if (&item != Items().data()) text += ',';
            item.WriteTo(text);
        }
        text += ']';
    } else {
        text += '{';
        for (const Member& member : Members()) {
            if (&member != Members().data()) text += ',';
            WriteString(text, member.Name);
            text += ':';
            member.Value.WriteTo(text);
        }
        text += '}';
    }
}

}  // namespace tarvello

/*
 * Converts between JSON text and Json values, and gives typed access to them. When parsing, the
 * library reports each token to JsonReader, which keeps the containers that are still open on a
 * stack and hands each value to the innermost one. When writing, JsonWriter visits the value
 * recursively and appends to a single string. The typed getters throw JsonError when the value
 * holds another type, so callers can read a document without checking it first.
 */
#include "server/base/Json.h"

#include <algorithm>

#include <nlohmann/json.hpp>

namespace tarvello::server {
namespace {

using Library = nlohmann::json;

/// Builds a value from what the library's parser finds.
class JsonReader final : public Library::json_sax_t {
public:
    Json Result;

    bool null() override { return Put({}); }
    bool boolean(bool value) override { return Put(value); }
    bool number_integer(std::int64_t value) override { return Put(value); }
    bool number_unsigned(std::uint64_t value) override { return Put(static_cast<std::int64_t>(value)); }
    bool number_float(double value, const std::string&) override { return Put(value); }
    bool string(std::string& value) override { return Put(value); }
    // Only the library's binary formats have such values; JSON text has none.
    bool binary(binary_t&) override { return false; }

    bool start_object(size_t) override { return Enter(true); }
    // The closed object leaves the stack before Put runs, so Put finds its parent on top.
    bool end_object() override { return Put(Leave().Members); }
    bool start_array(size_t) override { return Enter(false); }
    bool end_array() override { return Put(Leave().Items); }

    bool key(std::string& name) override {
        // The member starts as null, and the next Put at this level fills it. For {"a":[1]}, the
        // list is opened after the key, takes the 1, and replaces the null once it is closed.
        _open.back().Members.emplace_back(name, Json());
        return true;
    }

    bool parse_error(size_t, const std::string&, const Library::exception& error) override {
        // Throwing here spares Parse from checking the result of sax_parse.
        throw JsonError(error.what());
    }

private:
    struct Unfinished {
        bool IsObject;
        Json::Object Members;
        Json::Array Items;
    };

    // A value is walked recursively, so its depth must not be the sender's choice.
    static constexpr size_t DeepestNesting = 32;

    bool Enter(bool isObject) {
        // The test comes before the push, so 33 containers may be nested and the 34th fails.
        if (_open.size() > DeepestNesting) throw JsonError("nested too deeply");
        _open.push_back({isObject});
        return true;
    }

    Unfinished Leave() {
        Unfinished finished = std::move(_open.back());
        _open.pop_back();
        // Growing vectors keep spare room, which a finished container no longer needs.
        finished.Members.shrink_to_fit();
        finished.Items.shrink_to_fit();
        return finished;
    }

    bool Put(Json value) {
        // With nothing open, the value is the whole document.
        if (_open.empty()) {
            Result = std::move(value);
        } else if (_open.back().IsObject) {
            _open.back().Members.back().second = std::move(value);
        } else {
            _open.back().Items.push_back(std::move(value));
        }
        return true;
    }

    std::vector<Unfinished> _open;
};

}  // namespace

/// Appends values to a text. The library spells what needs care: fractions and strings.
struct JsonWriter {
    std::string Text;

    void operator()(const Json& json) { std::visit(*this, json._value); }
    void operator()(std::monostate) { Text += "null"; }
    void operator()(bool value) { Text += value ? "true" : "false"; }
    void operator()(std::int64_t value) { Text += std::to_string(value); }
    // The library writes 2.0 with its fraction, so it is read back as a double and not as a whole
    // number.
    void operator()(double value) { Text += Library(value).dump(); }

    void operator()(const std::string& value) {
        // Bytes outside ASCII fail this test whether char is signed or not, and so go to the
        // library.
        const auto isPlain = [](char letter) {
            return letter >= ' ' && letter <= '~' && letter != '"' && letter != '\\';
        };
        if (std::ranges::all_of(value, isPlain)) {
            Text.append("\"").append(value).append("\"");
        } else {
            // The replace handler puts U+FFFD where UTF-8 is malformed; the library's default
            // would throw.
            Text += Library(value).dump(-1, ' ', false, Library::error_handler_t::replace);
        }
    }

    void operator()(const Json::Array& items) {
        Text += '[';
        for (const Json& item : items) {
            // Comparing addresses finds the first item, the only one without a comma before it.
            if (&item != items.data()) Text += ',';
            (*this)(item);
        }
        Text += ']';
    }

    void operator()(const Json::Object& members) {
        Text += '{';
        for (const auto& member : members) {
            if (&member != members.data()) Text += ',';
            (*this)(member.first);
            Text += ':';
            (*this)(member.second);
        }
        Text += '}';
    }
};

Json::Json() = default;
Json::Json(bool value) : _value(value) {}
Json::Json(std::int64_t value) : _value(value) {}
Json::Json(double value) : _value(value) {}
Json::Json(std::string value) : _value(std::move(value)) {}
// Without this overload a string literal would become a bool, because C++ prefers that conversion
// of a pointer to making a std::string.
Json::Json(const char* value) : _value(std::string(value)) {}
Json::Json(Array items) : _value(std::move(items)) {}
Json::Json(Object members) : _value(std::move(members)) {}
Json::Json(const Json&) = default;
Json::Json(Json&&) noexcept = default;
Json& Json::operator=(const Json&) = default;
Json& Json::operator=(Json&&) noexcept = default;
Json::~Json() = default;

Json Json::Parse(std::string_view text) {
    JsonReader reader;
    // The library also reports an error for an empty text and for anything but whitespace after
    // the value.
    Library::sax_parse(text, &reader);
    return std::move(reader.Result);
}

std::string Json::Dump() const {
    JsonWriter writer;
    writer(*this);
    return std::move(writer.Text);
}

template <class T>
const T& Json::As(const char* expected) const {
    const T* value = std::get_if<T>(&_value);
    if (!value) throw JsonError(std::string("expected ") + expected);
    return *value;
}

bool Json::Bool() const {
    return As<bool>("true or false");
}

int Json::Int() const {
    // 2147483648 fits Long but is one too many for a 32-bit int, so it throws instead of wrapping.
    if (!std::in_range<int>(Long())) throw JsonError("the number is too large");
    return static_cast<int>(Long());
}

std::int64_t Json::Long() const {
    return As<std::int64_t>("a whole number");
}

double Json::Number() const {
    // The parser stores 3 as a whole number and 3.5 as a double; both are accepted here, whereas
    // Long refuses any double.
    return std::holds_alternative<std::int64_t>(_value) ? static_cast<double>(Long()) : As<double>("a number");
}

const std::string& Json::Text() const {
    return As<std::string>("a text");
}

const Json::Array& Json::Items() const {
    return As<Array>("a list");
}

const Json::Object& Json::Members() const {
    return As<Object>("an object");
}

const Json& Json::operator[](std::string_view key) const {
    // The result is a reference, so the null for a missing member has to outlive the call.
    static const Json absent;
    const Object& members = Members();
    const auto found =
        std::find_if(members.rbegin(), members.rend(), [&](auto& member) { return member.first == key; });
    return found == members.rend() ? absent : found->second;
}

void Json::Add(Object members) {
    Object& mine = std::get<Object>(_value);
    for (auto& added : members) {
        // A replaced member moves to the end: adding a=3 to {"a":1,"b":2} gives {"b":2,"a":3}.
        std::erase_if(mine, [&](const auto& member) { return member.first == added.first; });
        mine.push_back(std::move(added));
    }
}

bool IsUtf8(const std::string& text) {
    // Writing replaces every malformed sequence.
    return Json::Parse(Json(text).Dump()).Text() == text;
}

}  // namespace tarvello::server

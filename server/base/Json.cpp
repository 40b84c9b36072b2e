#include "server/base/Json.h"

#include <nlohmann/json.hpp>

namespace tarvello::server {

/// Converts to and from the library that reads and writes the text.
struct JsonText {
    using Tree = nlohmann::ordered_json;

    static constexpr int DeepestNesting = 32;

    static Json From(const Tree& tree) {
        if (tree.is_boolean()) return tree.get<bool>();
        if (tree.is_number_integer()) return tree.get<std::int64_t>();
        if (tree.is_number()) return tree.get<double>();
        if (tree.is_string()) return tree.get<std::string>();
        if (tree.is_array()) return ArrayOf(tree, From);
        if (tree.is_null()) return {};

        Json::Object members;
        for (const auto& [key, value] : tree.items()) members.emplace_back(key, From(value));
        return members;
    }

    Tree operator()(const Json& json) const { return std::visit(*this, json._value); }
    Tree operator()(std::monostate) const { return nullptr; }
    Tree operator()(const auto& scalar) const { return scalar; }

    Tree operator()(const Json::Array& items) const {
        Tree tree = Tree::array();
        for (const Json& item : items) tree.push_back((*this)(item));
        return tree;
    }

    Tree operator()(const Json::Object& members) const {
        Tree tree = Tree::object();
        // Growing would copy every member so far, because the keys are constant.
        tree.get_ref<Tree::object_t&>().reserve(members.size());
        for (const auto& [key, value] : members) tree[key] = (*this)(value);
        return tree;
    }
};

Json::Json() = default;
Json::Json(bool value) : _value(value) {}
Json::Json(std::int64_t value) : _value(value) {}
Json::Json(double value) : _value(value) {}
Json::Json(std::string value) : _value(std::move(value)) {}
Json::Json(const char* value) : _value(std::string(value)) {}
Json::Json(Array items) : _value(std::move(items)) {}
Json::Json(Object members) : _value(std::move(members)) {}
Json::Json(const Json&) = default;
Json::Json(Json&&) noexcept = default;
Json& Json::operator=(const Json&) = default;
Json& Json::operator=(Json&&) noexcept = default;
Json::~Json() = default;

Json Json::Parse(std::string_view text) {
    // A tree is walked recursively, so its depth must not be the sender's choice.
    const auto limitNesting = [](int depth, auto, const auto&) {
        if (depth > JsonText::DeepestNesting) throw JsonError("nested too deeply");
        return true;
    };
    try {
        return JsonText::From(JsonText::Tree::parse(text, limitNesting));
    } catch (const JsonText::Tree::exception& error) {
        throw JsonError(error.what());
    }
}

std::string Json::Dump() const {
    return JsonText()(*this).dump(-1, ' ', false, JsonText::Tree::error_handler_t::replace);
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
    if (!std::in_range<int>(Long())) throw JsonError("the number is too large");
    return static_cast<int>(Long());
}

std::int64_t Json::Long() const {
    return As<std::int64_t>("a whole number");
}

double Json::Number() const {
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
    static const Json absent;
    for (const auto& [name, value] : Members()) {
        if (name == key) return value;
    }
    return absent;
}

void Json::Add(Object members) {
    std::ranges::move(members, std::back_inserter(std::get<Object>(_value)));
}

bool IsUtf8(const std::string& text) {
    // Writing replaces every malformed sequence.
    return Json::Parse(Json(text).Dump()).Text() == text;
}

}  // namespace tarvello::server

/*
 * Turns JSON text into a tree in one pass. The parser reports each piece as an event, and a stack
 * holds the objects and arrays that have begun but not ended. A finished value goes through Put
 * into the innermost open level, or becomes the root when none is open. Closing a level makes it a
 * value of its own, which is put into its parent in the same way.
 */
#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include "platform/json/Json.h"

namespace tarvello {
namespace {

/// Builds a `Json` from the parser's events. The limit on depth is what keeps every later walk of the tree, its
/// destructor included, within the stack.
class TreeBuilder final : public nlohmann::json::json_sax_t {
public:
    Json TakeRoot() { return std::move(_root); }

    bool null() override { return Put(nullptr); }
    bool boolean(bool value) override { return Put(value); }
    bool number_integer(int64_t value) override { return Put(value); }
    bool number_float(double value, const std::string&) override { return Put(value); }
    bool string(std::string& value) override { return Put(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool start_object(size_t) override { return Open(true); }
    bool start_array(size_t) override { return Open(false); }
    bool end_object() override { return Close(); }
    bool end_array() override { return Close(); }

    bool number_unsigned(uint64_t value) override {
        // Integers above the int64_t range become reals: 9223372036854775808 is one too large and
        // is kept as a double.
        return std::in_range<int64_t>(value) ? Put(value) : Put(static_cast<double>(value));
    }

    bool key(std::string& name) override {
        // The member is added with a null, which Put replaces when the value arrives. A repeated
        // name adds a second member.
        _open.back().Members.push_back({std::move(name), {}});
        return true;
    }

    bool parse_error(size_t, const std::string&, const nlohmann::json::exception& error) override {
        const std::string_view text = error.what();  // "[json.exception.parse_error.101] parse error at line 1, ..."
        // Cuts off the bracketed tag before the first space, and limits the rest to 200 bytes.
        throw JsonError(fmt::format("JSON {}", text.substr(text.find(' ') + 1, 200)));
    }

private:
    struct Level {
        bool IsObject;
        Json::Object Members;
        Json::Array Items;
    };

    bool Open(bool isObject) {
        // With 128 levels open, the next opening bracket throws.
        if (_open.size() == Json::MaxDepth) throw JsonError(fmt::format("JSON deeper than {} levels", Json::MaxDepth));
        _open.push_back({isObject});
        return true;
    }

    bool Close() {
        // The level must leave the stack before Put is called, or it would be put into itself and
        // not its parent.
        Level level = std::move(_open.back());
        _open.pop_back();
        return Put(level.IsObject ? Json(std::move(level.Members)) : Json(std::move(level.Items)));
    }

    bool Put(Json value) {
        if (_open.empty()) {
            _root = std::move(value);
        } else if (_open.back().IsObject) {
            _open.back().Members.back().Value = std::move(value);
        } else {
            _open.back().Items.push_back(std::move(value));
        }
        return true;
    }

    std::vector<Level> _open;
    Json _root;
};

}  // namespace

Json Json::Parse(std::string_view text) {
    TreeBuilder builder;
    // The result can be ignored, because parse_error throws and does not return false.
    nlohmann::json::sax_parse(text, &builder);
    return builder.TakeRoot();
}

}  // namespace tarvello

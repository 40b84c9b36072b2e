/*
 * Walks a parsed JSON file and remembers which values were asked for. Entries made from one
 * another share one File, which owns the tree and two sets of addresses in it: values read, and
 * values taken whole. A child extends its parent's place, so a complaint starts with a path such
 * as "rules.json > food > zones". RejectUnreadKeys() compares the tree with the sets, so it
 * belongs after all reading of the file.
 */
#include "server/balance/Entry.h"

#include <fmt/format.h>

#include "server/base/Text.h"

namespace tarvello::server {

Entry::Entry(std::shared_ptr<File> file, const Json& value, std::string place)
    : _file(std::move(file)), _value(&value), _place(std::move(place)) {}

// Turns a JsonError into a BalanceError that names the place. decltype(auto) lets a reference that
// `read` returns stay a reference, so that entries can point into the tree and not into a copy.
template <class Read>
decltype(auto) Entry::As(Read read) const {
    try {
        return std::invoke(read, *_value);
    } catch (const JsonError& error) {
        Fail(error.what());
    }
}

Entry Entry::Open(const std::filesystem::path& path) {
    const std::optional<std::string> text = ReadFile(path);
    if (!text) throw BalanceError(fmt::format("{} cannot be read", path.string()));

    const auto file = std::make_shared<File>();
    // The root entry exists before the text is parsed, so that a JsonError from the parser is
    // reported with the file's name. It points at Root, whose address outlasts the assignment.
    const Entry root(file, file->Root, path.filename());
    file->Root = root.As([&](const Json&) { return Json::Parse(*text); });
    return root;
}

Entry Entry::operator[](std::string_view key) const {
    std::optional<Entry> member = Find(key);
    if (!member) Fail(fmt::format("\"{}\" is missing", key));
    return std::move(*member);
}

std::optional<Entry> Entry::Find(std::string_view key) const {
    for (const auto& [name, value] : As(&Json::Members)) {
        if (name == key) return Child(value, name);
    }
    return std::nullopt;
}

std::vector<Entry> Entry::Items() const {
    std::vector<Entry> items;
    for (const Json& item : As(&Json::Items)) {
        const bool named = item.IsObject() && item["name"].IsText();
        // The name goes into the place without the caller asking for it, so it counts as read.
        // Nameless items are numbered from 0.
        if (named) _file->Read.insert(&item["name"]);
        items.push_back(Child(item, named ? item["name"].Text() : std::to_string(items.size())));
    }
    return items;
}

std::vector<std::pair<std::string, Entry>> Entry::Members() const {
    std::vector<std::pair<std::string, Entry>> members;
    for (const auto& [name, value] : As(&Json::Members)) members.emplace_back(name, Child(value, name));
    return members;
}

std::string Entry::Text() const {
    return As(&Json::Text);
}

int Entry::Int(int least) const {
    const int value = As(&Json::Int);
    if (value < least) Fail(fmt::format("must be at least {}", least));
    return value;
}

double Entry::Number() const {
    const double value = As(&Json::Number);
    Require(value >= 0, "must not be negative");
    return value;
}

std::vector<int> Entry::Ints(std::size_t count) const {
    std::vector<int> numbers;
    for (const Entry& item : Items()) numbers.push_back(item.Int());
    if (numbers.size() != count) Fail(fmt::format("expected {} numbers", count));
    return numbers;
}

const Json& Entry::Whole() const {
    _file->ReadWhole.insert(_value);
    return *_value;
}

// The fallback is for an absent key alone: a value that is there must still be a number of at
// least 0.
int Entry::IntOr(std::string_view key, int fallback) const {
    const std::optional<Entry> member = Find(key);
    return member ? member->Int() : fallback;
}

double Entry::NumberOr(std::string_view key, double fallback) const {
    const std::optional<Entry> member = Find(key);
    return member ? member->Number() : fallback;
}

void Entry::Require(bool condition, std::string_view complaint) const {
    if (!condition) Fail(complaint);
}

void Entry::Fail(std::string_view complaint) const {
    throw BalanceError(fmt::format("{}: {}", _place, complaint));
}

void Entry::RejectUnreadKeys() const {
    if (_file->ReadWhole.contains(_value)) return;
    if (_value->IsArray()) {
        for (const Entry& item : Items()) item.RejectUnreadKeys();
    }
    if (!_value->IsObject()) return;

    for (const auto& [name, value] : _value->Members()) {
        // This test must precede Child(), which marks the value as read.
        if (!_file->Read.contains(&value)) Fail(fmt::format("\"{}\" means nothing here", name));
        Child(value, name).RejectUnreadKeys();
    }
}

Entry Entry::Child(const Json& value, std::string_view name) const {
    _file->Read.insert(&value);
    return {_file, value, _place + " > " + std::string(name)};
}

}  // namespace tarvello::server

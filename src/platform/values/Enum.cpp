/*
 * Builds the table of names and values behind a named enum and converts between numbers and text
 * with it. The constructor runs noteValues, whose Note objects append their values through a
 * thread-local pointer, and then pairs these in order with the names cut from the declaration's
 * text. A set of flags is written and read as a list of names with commas.
 */
#include "platform/values/Enum.h"

#include <algorithm>

#include "platform/values/Find.h"
#include "platform/values/Parse.h"
#include "platform/values/Text.h"

namespace tarvello {
namespace {

thread_local std::vector<EnumTable::Entry>* tableInMaking = nullptr;

}  // namespace

// As in any enum, a name without a value follows the one before it, and the first is 0.
EnumTable::Note::Note() : Note(tableInMaking->empty() ? 0 : tableInMaking->back().Value + 1) {}

EnumTable::Note::Note(int value) : _value(value) {
    tableInMaking->push_back({{}, value});
}

EnumTable::EnumTable(std::string_view declaration, bool flags, void (*noteValues)()) : _flags(flags) {
    tableInMaking = &_entries;
    noteValues();
    tableInMaking = nullptr;

    for (Entry& entry : _entries) {
        entry.Name = Trim(declaration.substr(0, declaration.find_first_of("=,")));
        // After the last name find gives npos, and npos + 1 wraps to 0, so nothing is removed.
        declaration.remove_prefix(declaration.find(',') + 1);
    }
}

const EnumTable::Entry* EnumTable::Find(int value) const {
    return FindBy(_entries, &Entry::Value, value);
}

std::string EnumTable::NameOf(int value) const {
    if (const Entry* entry = Find(value)) return std::string{entry->Name};
    if (!_flags || value == 0) return std::to_string(value);

    // The largest first, so that a name for several bits wins over the names of its parts.
    std::vector<Entry> candidates = _entries;
    std::ranges::stable_sort(candidates, std::greater{}, [](const Entry& e) { return static_cast<unsigned>(e.Value); });
    std::vector<std::string> names;
    int left = value;
    for (const Entry& entry : candidates) {
        if (entry.Value == 0 || (left & entry.Value) != entry.Value) continue;
        left &= ~entry.Value;
        // Put in front, so that the list reads from the smallest value up: with Water = 1 and
        // Power = 2, 3 becomes "Water, Power".
        names.emplace(names.begin(), entry.Name);
    }
    // Bits that no name covers turn the whole value into a number, not just the rest.
    return left == 0 ? Join(names, ", ") : std::to_string(value);
}

std::optional<int> EnumTable::Parse(std::string_view text) const {
    if (!_flags) return ParseOne(Trim(text));

    int value = 0;
    for (const std::string& part : Split(text, ',')) {
        const std::optional<int> bits = ParseOne(Trim(part));
        if (!bits) return std::nullopt;
        value |= *bits;
    }
    return value;
}

std::optional<int> EnumTable::ParseOne(std::string_view text) const {
    const Entry* found = FindByName(_entries, text, &Entry::Name);
    return found ? found->Value : TryParse<int>(text);
}

}  // namespace tarvello

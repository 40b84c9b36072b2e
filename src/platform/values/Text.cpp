/*
 * Trims, maps, compares, splits and joins UTF-8 text. Trimming and case mapping decode whole code
 * points, while the rest works on bytes, which is enough for ASCII separators because no byte of a
 * longer sequence is below 0x80.
 */
#include "platform/values/Text.h"

#include <algorithm>

#include "platform/values/Utf8.h"

namespace tarvello {
namespace {

std::string MapCodePoints(std::string_view text, char32_t (*map)(char32_t)) {
    std::string mapped;
    // Only a first guess: a mapped letter may take more or fewer bytes than the original.
    mapped.reserve(text.size());
    while (!text.empty()) Utf8::Append(mapped, map(Utf8::TakeFirst(text)));
    return mapped;
}

char FoldAscii(char letter) {
    return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter - 'A' + 'a') : letter;
}

}  // namespace

// One forward pass: `first` stays at the first code point that is not a space, and `last` moves to
// the end of each later one. Blank text returns the used-up view, which is empty.
std::string_view Trim(std::string_view text) {
    const char* first = nullptr;
    const char* last = nullptr;
    while (!text.empty()) {
        const char* start = text.data();
        if (Utf8::IsSpace(Utf8::TakeFirst(text))) continue;
        if (!first) first = start;
        last = text.data();
    }
    return first ? std::string_view{first, last} : text;
}

std::string ToUpper(std::string_view text) {
    return MapCodePoints(text, Utf8::ToUpper);
}

std::string ToLower(std::string_view text) {
    return MapCodePoints(text, Utf8::ToLower);
}

bool EqualsIgnoreCase(std::string_view a, std::string_view b) {
    return std::ranges::equal(a, b, {}, FoldAscii, FoldAscii);
}

std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> parts;
    // "a,,b" gives "a", "" and "b"; the text after the last separator is added below the loop.
    for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1)) {
        parts.emplace_back(text.substr(0, end));
    }
    parts.emplace_back(text);
    return parts;
}

std::vector<std::string> SplitWords(std::string_view text, std::string_view separators) {
    std::vector<std::string> words;
    for (size_t start = text.find_first_not_of(separators); start != text.npos;) {
        const size_t end = text.find_first_of(separators, start);
        // After the last word `end` is `npos`; `substr` then stops at the end of the text, and the
        // next search ends the loop.
        words.emplace_back(text.substr(start, end - start));
        start = text.find_first_not_of(separators, end);
    }
    return words;
}

std::string Join(std::span<const std::string> parts, std::string_view separator) {
    std::string joined;
    for (const std::string& part : parts) {
        // Compares addresses, not contents, so a later part equal to the first still gets its
        // separator.
        if (&part != parts.data()) joined += separator;
        joined += part;
    }
    return joined;
}

std::string ReplaceAll(std::string_view text, std::string_view what, std::string_view with) {
    std::string replaced;
    // An empty `what` would match at 0 forever, so it replaces nothing. Inserted text is not
    // searched again: "a" to "aa" ends.
    for (size_t at; !what.empty() && (at = text.find(what)) != text.npos; text.remove_prefix(at + what.size())) {
        replaced.append(text.substr(0, at)).append(with);
    }
    return replaced.append(text);
}

}  // namespace tarvello

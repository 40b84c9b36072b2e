/*
 * Reads term files line by line into a map from term name to its texts by language, and answers
 * lookups from it. Load tells keys, categories and texts apart by brackets and indentation, and
 * passes them to AddTerm and AddText. These throw invalid_argument without a position, and Load
 * adds the file and line. Changing the language alters no texts, just which of them the short Get
 * picks, and then signals the listeners.
 */
#include "platform/terms/TermStore.h"

#include <algorithm>
#include <array>
#include <stdexcept>

#include <fmt/format.h>

#include "platform/assets/AssetLibrary.h"
#include "platform/values/Text.h"

namespace tarvello {
namespace {

std::string Unescape(std::string_view text) {
    // The two strings run in parallel: the character at an index of the first stands for the one
    // at that index of the second.
    constexpr std::string_view Escapes = "nrt\"\\";
    constexpr std::string_view Meanings = "\n\r\t\"\\";

    const bool quoted = text.size() >= 2 && text.starts_with('"') && text.ends_with('"');
    if (quoted) text = text.substr(1, text.size() - 2);
    std::string plain;
    // Both characters of an escape are removed together, so the second backslash of a doubled one
    // cannot start another escape. For a\nb, "a" and a line break are appended, three characters
    // go, and "b" is left for the final append.
    for (size_t at; (at = text.find('\\')) != text.npos; text.remove_prefix(at + 2)) {
        const size_t escape = at + 1 < text.size() ? Escapes.find(text[at + 1]) : Escapes.npos;
        if (escape == Escapes.npos) throw std::invalid_argument("unknown escape");
        plain.append(text.substr(0, at)) += Meanings[escape];
    }
    return plain.append(text);
}

}  // namespace

void TermStore::LoadAll(const AssetLibrary& assets) {
    for (const std::string& path : assets.FilesIn("terms")) {
        if (!path.ends_with(".md")) Load(assets.ReadFile(path), path);
    }
}

void TermStore::Load(std::string_view text, std::string_view fileName) {
    std::string category;
    Term* term = nullptr;
    int number = 0;
    for (const std::string& whole : Split(text, '\n')) {
        // Counted before blank lines and comments are skipped, so that errors name the real line.
        ++number;
        const std::string_view line = Trim(whole);
        if (line.empty() || line.starts_with('#')) continue;
        try {
            // The trimmed view starts later than the whole line exactly when the line is indented,
            // which marks it as a text.
            if (line.data() != whole.data()) {
                AddText(term, line);
            } else if (line.starts_with('[') && line.ends_with(']')) {
                category = line.substr(1, line.size() - 2);
                // A text directly below a category header must not land in the last term of the
                // category before.
                term = nullptr;
            } else {
                term = &AddTerm(category, line, fmt::format("{}:{}", fileName, number));
            }
        } catch (const std::invalid_argument& error) {
            throw std::runtime_error(fmt::format("{}:{}: {}", fileName, number, error.what()));
        }
    }
}

TermStore::Term& TermStore::AddTerm(std::string_view category, std::string_view key, std::string place) {
    // Catches a text that lacks its indentation, such as "en: Hello", which would otherwise become
    // a key.
    if (key.find(": ") != key.npos) throw std::invalid_argument("a text must be indented below its key");
    const std::string name = fmt::format("{}{}{}", category, category.empty() ? "" : "/", key);
    const auto [entry, added] = _terms.try_emplace(name, Term{std::move(place)});
    if (!added) throw std::invalid_argument(fmt::format("{} is defined already, at {}", name, entry->second.Place));
    return entry->second;
}

void TermStore::AddText(Term* term, std::string_view line) {
    // The first colon separates, so the text itself may contain more of them.
    const size_t colon = line.find(':');
    const std::string code{line.substr(0, colon)};
    if (colon == line.npos || code.empty() || code.find(' ') != code.npos) {
        throw std::invalid_argument("expected a language code, a colon and a text");
    }
    if (!term) throw std::invalid_argument("a text needs a key above it");
    // Trimmed before unescaping, so blanks inside quotes and escaped line breaks at the ends
    // survive.
    if (!term->Texts.emplace(code, Unescape(Trim(line.substr(colon + 1)))).second) {
        throw std::invalid_argument(fmt::format("a second text in \"{}\"", code));
    }
    if (std::ranges::find(_codes, code) == _codes.end()) _codes.push_back(code);
}

const std::string& TermStore::Get(std::string_view term, std::string_view code) const {
    // Static, so that the returned reference stays valid. A missing term, a missing language and
    // an empty text look alike to the caller, and Gaps reports an empty text as well.
    static const std::string missing;
    const auto entry = _terms.find(term);
    if (entry == _terms.end()) return missing;
    const auto text = entry->second.Texts.find(code);
    return text == entry->second.Texts.end() ? missing : text->second;
}

std::vector<std::string> TermStore::Gaps() const {
    std::vector<std::string> gaps;
    for (const auto& [name, term] : _terms) {
        for (const std::string& code : _codes) {
            if (Get(name, code).empty()) gaps.push_back(fmt::format("{}: {} has no \"{}\"", term.Place, name, code));
        }
    }
    return gaps;
}

void TermStore::SetCode(std::string code) {
    if (code == _code) return;
    // Set before the signal, so that listeners already get texts in the new language.
    _code = std::move(code);
    LanguageChanged.Dispatch();
}

bool TermStore::IsRightToLeft(std::string_view code) {
    constexpr std::array<std::string_view, 4> RightToLeft{"ar", "fa", "he", "ur"};
    // Drops region or script: "ar-EG" is cut at 2 to "ar", and a code without a separator stays
    // whole.
    const std::string_view language = code.substr(0, code.find_first_of("-_"));
    return std::ranges::find(RightToLeft, language) != RightToLeft.end();
}

}  // namespace tarvello

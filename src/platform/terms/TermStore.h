#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "platform/object/Signal.h"

namespace tarvello {

class AssetLibrary;

/// Every text that the player reads, in every language. A term is "Category/KEY", or a bare key. The files
/// (content/terms/*.terms, one per feature) keep the languages side by side:
///
///     # A category holds until the next one; [] is for bare keys.
///     [Localization]
///     TAXES_HINT
///       en: Collect {0}\nbefore it is too late
///       ar: " quotes keep the blanks at the ends "
///
/// The escapes are \n, \r, \t, \" and a doubled backslash.
class TermStore {
public:
    /// Loads every file below "terms".
    void LoadAll(const AssetLibrary& assets);

    /// Throws, naming the file and the line, for a damaged line or a term that exists already.
    void Load(std::string_view text, std::string_view fileName);

    /// Empty when the term is missing in that language.
    const std::string& Get(std::string_view term) const { return Get(term, _code); }
    const std::string& Get(std::string_view term, std::string_view code) const;
    bool Has(std::string_view term) const { return !Get(term).empty(); }

    /// In the order of their first mention.
    const std::vector<std::string>& Codes() const { return _codes; }

    /// The place of each term that lacks a text in one of these languages, and which that is.
    std::vector<std::string> Gaps() const;

    /// The current language; "en" at first.
    const std::string& Code() const { return _code; }
    void SetCode(std::string code);
    bool IsRightToLeft() const { return IsRightToLeft(_code); }
    static bool IsRightToLeft(std::string_view code);

    Signal<> LanguageChanged;

private:
    struct Term {
        std::string Place;
        std::map<std::string, std::string, std::less<>> Texts;
    };

    Term& AddTerm(std::string_view category, std::string_view key, std::string place);
    void AddText(Term* term, std::string_view line);

    std::map<std::string, Term, std::less<>> _terms;
    std::vector<std::string> _codes;
    std::string _code = "en";
};

}  // namespace tarvello

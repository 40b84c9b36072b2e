/*
 * Holds a language in two shapes: LanguageData with plain numbers as entry types, and MLSLanguage
 * with typed entries, which can be built from the former. In MLSLanguage the name and the entries
 * are the source, and the culture and the key list are derived from them. Code that changes the
 * name directly must call CultureUpdate again.
 */
#pragma once

#include <string>
#include <vector>

#include "platform/values/Enum.h"

// Whole languages as tables, for exchange with translators. The game itself reads content/terms/.
namespace tarvello {

class Fields;

NAMED_ENUM(EMLSObjectType, None, String);

struct LanguageObject {
    void Describe(Fields& fields);

    // Cast to EMLSObjectType when an MLSLanguage is built from the data.
    int Type = 0;
    std::string Key;
    std::string Value;
};

struct LanguageData {
    void Describe(Fields& fields);

    std::string Language;
    int Version = 0;
    std::vector<LanguageObject> Objects;
};

using ILanguageData = LanguageData;

struct LanguageVersion {
    void Describe(Fields& fields);

    std::string Language;
    int Version = 0;
};

struct MLSObject {
    void Describe(Fields& fields);

    EMLSObjectType Type = EMLSObjectType::None;
    std::string Key;
    std::string Value;
};

struct MLSLanguage {
    MLSLanguage() = default;
    explicit MLSLanguage(std::string_view name);
    explicit MLSLanguage(const ILanguageData& data);

    void Describe(Fields& fields);
    // Appends without looking for the key, so a repeated key gives two entries.
    void Add(EMLSObjectType type, std::string key, std::string value);
    const std::vector<std::string>& GenerateListOfKeys();
    void CultureUpdate();

    std::string LngName;
    int LngVersion = 0;
    std::string LanguageCulture;  ///< A code like "en".
    std::vector<MLSObject> LanguageObjects;
    // Empty until GenerateListOfKeys is called; a later Add does not reach it.
    std::vector<std::string> KeysList;
};

}  // namespace tarvello

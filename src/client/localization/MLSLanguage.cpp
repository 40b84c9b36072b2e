/*
 * Names the serialised fields of the language tables and builds an MLSLanguage from a name, from
 * LanguageData or by reading, deriving LanguageCulture from the name in each case.
 */
#include "client/localization/MLSLanguage.h"

#include "platform/json/Fields.h"
#include "platform/values/Text.h"

namespace tarvello {

void LanguageObject::Describe(Fields& fields) {
    fields("type", Type)("key", Key)("val", Value);
}

void LanguageData::Describe(Fields& fields) {
    fields("lng", Language)("ver", Version)("objs", Objects);
}

void LanguageVersion::Describe(Fields& fields) {
    fields("lang", Language)("ver", Version);
}

void MLSObject::Describe(Fields& fields) {
    fields("typ", Type)("key", Key)("val", Value);
}

MLSLanguage::MLSLanguage(std::string_view name) : LngName(Trim(name)) {
    CultureUpdate();
}

// The delegated constructor has trimmed the name and set the culture, so only the version and the
// entries remain.
MLSLanguage::MLSLanguage(const ILanguageData& data) : MLSLanguage(data.Language) {
    LngVersion = data.Version;
    for (const LanguageObject& object : data.Objects)
        Add(static_cast<EMLSObjectType>(object.Type), object.Key, object.Value);
}

void MLSLanguage::Describe(Fields& fields) {
    // Reading fills LngName without passing through the naming constructor, so the culture has to
    // be derived afterwards.
    fields("lng", LngName)("ver", LngVersion)("objs", LanguageObjects).AfterRead([this] { CultureUpdate(); });
}

void MLSLanguage::Add(EMLSObjectType type, std::string key, std::string value) {
    LanguageObjects.push_back({type, std::move(key), std::move(value)});
}

const std::vector<std::string>& MLSLanguage::GenerateListOfKeys() {
    // The list is rebuilt on each call, so a reference from an earlier call shows the new keys
    // too.
    KeysList.clear();
    for (const MLSObject& object : LanguageObjects) KeysList.push_back(object.Key);
    return KeysList;
}

void MLSLanguage::CultureUpdate() {
    LanguageCulture = ToLower(LngName);
}

}  // namespace tarvello
